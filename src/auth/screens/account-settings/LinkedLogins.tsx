import { useState } from 'react';
import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { Icon } from '@/ui/icons/Icon';
import { AccountSettingsSwitch } from '@/ui/rows/AccountSettingsSwitch';
import { TextHead } from '@/ui/text/texts';
import { type LinkableProvider, useLinkedLogins } from './use-linked-logins';

const MARK_WIDTH = 32;

const marks = {
  Facebook: <Icon color="facebook" name="facebookLogo" size={18} />,
  Google: <Icon color="google" name="logoFilledGray9Google" size={16} />,
};

/** Links Google and Facebook accounts as ways to log in. */
export function LinkedLogins() {
  const [refused, setRefused] = useState<LinkableProvider>('Google');
  const [isRefusalShown, setRefusalShown] = useState(false);
  const { isOn, flip } = useLinkedLogins((provider) => {
    setRefused(provider);
    setRefusalShown(true);
  });
  return (
    <>
      <TextHead size={3} style={{ margin: SectionMargin, marginBottom: 8 }}>
        Linked Account
      </TextHead>
      {(['Facebook', 'Google'] as const).map((provider) => (
        <View key={provider}>
          <AccountSettingsSwitch
            isOn={isOn(provider)}
            onPress={() => flip(provider)}
            style={{ paddingLeft: MARK_WIDTH }}
            value={provider}
          />
          <View style={{ position: 'absolute', left: SectionMargin, top: 0, bottom: 0, justifyContent: 'center' }}>
            {marks[provider]}
          </View>
        </View>
      ))}
      <ConfirmModal
        buttonText="Ok"
        setVisible={setRefusalShown}
        text={`You can't disconnect ${refused} when ${refused} is the only way to log in.`}
        visible={isRefusalShown}
      />
    </>
  );
}
