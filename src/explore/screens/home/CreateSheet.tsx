/*
 * Offers three things to create: an event, a post or a training listing. Each press first starts
 * its own flow and then calls close, while the caller holds whether the sheet is visible. The
 * group roles in the store decide whether the training flow is told that a payout account is
 * needed.
 */
import { useNewListing } from '@/coaching/shared/use-new-listing';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { managesGroups } from '@/groups/selectors';
import { CreateItem } from '@/ui/pickers/CreateItem';
import { CreateItemSheet } from '@/ui/pickers/CreateItemSheet';
import { createEvent, createTraining } from '../../components/create';

interface Props {
  visible: boolean;
  close: () => void;
}

/** What the plus button offers. */
export function CreateSheet({ visible, close }: Props) {
  // Only group admins can list a training, so only they are asked to set up a payout account.
  const needsPayout = useAppSelector(managesGroups);
  const listTraining = useNewListing({ begin: createTraining, needsPayout, isOutsideGroup: true });
  // Returns a handler, so nothing starts while the sheet renders. On a press, begin runs before
  // close, both within the same press.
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
        onPress={thenClose(listTraining)}
      />
    </CreateItemSheet>
  );
}
