import { askForPayout } from '@/coaching/shared/ask-for-payout';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { isManagedByUser, myGroupsOf } from '@/groups/selectors';
import { payoutAccountOf } from '@/payments/selectors';
import { CreateItem } from '@/ui/pickers/CreateItem';
import { CreateItemSheet } from '@/ui/pickers/CreateItemSheet';
import { createEvent, createTraining } from '../../components/create';

/** Only group admins can list a training, so only they are asked to set up a payout account. */
const lacksPayout = (state: RootState) => !payoutAccountOf(state) && (myGroupsOf(state) ?? []).some(isManagedByUser);

interface Props {
  visible: boolean;
  close: () => void;
}

/** What the plus button offers. */
export function CreateSheet({ visible, close }: Props) {
  const dispatch = useAppDispatch();
  const needsPayout = useAppSelector(lacksPayout);
  const thenClose = (begin: () => void) => () => {
    begin();
    close();
  };

  return (
    <CreateItemSheet close={close} visible={visible}>
      <CreateItem caption="Public, group and private" header="Event" icon="calendar" onPress={thenClose(createEvent)} />
      <CreateItem
        caption="Your group or community board"
        header="Post"
        icon="edit"
        onPress={thenClose(() => navigate('CreatePost'))}
      />
      <CreateItem
        caption="Earn money by listing your training/coaching program"
        header="List Training/Coaching"
        icon="training"
        onPress={thenClose(needsPayout ? () => dispatch(askForPayout(createTraining)) : createTraining)}
      />
    </CreateItemSheet>
  );
}
