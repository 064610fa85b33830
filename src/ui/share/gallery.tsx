import { useState } from 'react';
import { View } from 'react-native';
import { Opener } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { TextBody } from '@/ui/text/texts';
import { FloatingMessage } from './FloatingMessage';
import { ShareModal } from './ShareModal';
import { SuccessPopup } from './SuccessPopup';

function Popups() {
  const [count, setCount] = useState(0);
  return (
    <View style={{ height: 120, padding: 24 }}>
      <TextBody accessibilityRole="button" color="link" onPress={() => setCount(count + 1)}>
        Join
      </TextBody>
      {count ? <SuccessPopup key={count} text="Joined" /> : null}
    </View>
  );
}

export const samples: Sample[] = [
  {
    title: 'ShareModal',
    draw: () =>
      ['Everywhere', 'Outside only'].map((label, at) => (
        <Opener key={label} label={label}>
          {(visible, setVisible) => (
            <ShareModal
              hideBoard={at === 1}
              hideChat={at === 1}
              link="https://quorvel.test/riverside/events/12"
              message="Hey, check out this event https://quorvel.test/riverside/events/12"
              setShowShareModal={setVisible}
              showShareModal={visible}
            />
          )}
        </Opener>
      )),
  },
  { title: 'SuccessPopup', draw: () => <Popups /> },
  {
    title: 'FloatingMessage',
    draw: () => (
      <View style={{ gap: 24, padding: 24 }}>
        <FloatingMessage />
        <FloatingMessage placement="top-right" text="Click this button to continue." />
      </View>
    ),
  },
];
