import { useState } from 'react';
import { Opener, openerSample } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { HeaderInput } from '@/ui/inputs/HeaderInput';
import { PageModal } from '@/ui/modal/PageModal';
import { ConfirmModal, type ConfirmModalProps } from './ConfirmModal';
import { RadioConfirmModal } from './RadioConfirmModal';
import { ShareToBoardModal } from './ShareToBoardModal';
import { VerticalConfirmModal } from './VerticalConfirmModal';

const LONG =
  'This event repeats every week until the end of the season. Everybody who has answered gets a message, and fees that were paid are sent back to the cards they came from. ';

const CONFIRMS: Record<string, Omit<ConfirmModalProps, 'visible'>> = {
  'Bare message': { text: 'Your profile has been updated.' },
  Question: {
    headerText: 'Leave Group?',
    text: 'Do you want to leave Riverside Soccer Club',
    buttonText: 'Leave',
    cancel: true,
  },
  'With a link': {
    headerText: 'Set up a payout method',
    text: 'You need to set up a payout method to publish your listing. Please set up your payout method in advance.',
    buttonText: 'Add payout method',
    cancel: true,
    cancelButtonText: 'Add later',
    bottomText: 'What is a payout method?',
    onBottomTextPress: () => undefined,
  },
  'Refused request': {
    text: 'The request cannot be completed at this time. Please try again later',
    error: { response: { status: 404, data: { title: 'Not Found', detail: 'There is no such event.' } } },
  },
  'Lost connection': { headerText: 'Loading failed', error: new Error('Network Error') },
  'Very long': { headerText: 'Cancel event', text: LONG.repeat(12), buttonText: 'Cancel event', cancel: true },
  'Green, buttons only': { buttonColor: 'secondary9' },
};

function RadioSample() {
  const [chosen, setChosen] = useState('one');
  return (
    <Opener label="RadioConfirmModal">
      {(visible, setVisible) => (
        <RadioConfirmModal
          checkItems={[
            { text: 'This event', value: 'one' },
            { text: 'This and all that follow', value: 'all' },
          ]}
          chosenType={chosen}
          headerText="Edit repeating event"
          onPress={() => setVisible(false)}
          setChosenType={setChosen}
          setVisible={setVisible}
          text="Which events do you want to change?"
          visible={visible}
        />
      )}
    </Opener>
  );
}

export const samples: Sample[] = [
  {
    title: 'ConfirmModal',
    draw: () =>
      Object.entries(CONFIRMS).map(([label, props]) => (
        <Opener key={label} label={label}>
          {(visible, setVisible) => <ConfirmModal {...props} setVisible={setVisible} visible={visible} />}
        </Opener>
      )),
  },
  openerSample('VerticalConfirmModal', 'Stacked buttons', (visible, setVisible) => (
    <VerticalConfirmModal
      buttonText="Go to settings"
      cancel
      headerText="Location is off"
      onPress={() => setVisible(false)}
      setVisible={setVisible}
      text="Turn location on to see what happens near you."
      visible={visible}
    />
  )),
  openerSample('ShareToBoardModal', 'Share to Board', (visible, setVisible) => (
    <ShareToBoardModal
      onBackdropPress={() => setVisible(false)}
      onPress={() => setVisible(false)}
      tagText="Riverside Soccer Club, the Sunday league for people who started late and love it all the more"
      text="Let your community know about your new group."
      visible={visible}
    />
  )),
  { title: 'RadioConfirmModal', draw: () => <RadioSample /> },
  openerSample('PageModal', 'A page over the whole screen', (visible, setVisible) => (
    <PageModal accessibilityLabel="Choose a field" onClose={() => setVisible(false)} visible={visible}>
      <HeaderInput close={() => setVisible(false)} placeholder="Search for fields" />
    </PageModal>
  )),
];
