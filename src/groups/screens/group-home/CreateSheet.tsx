/*
 * Offers to create an event, a post or a training listing, and checks the user's authority only
 * once an item is pressed. Each item goes through `create`, which closes the sheet, gets the admin
 * flag from `asAdminOrNot` and lets `mayCreate` choose between the next step and the alert.
 */
import { navigate } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { CreateItem } from '@/ui/pickers/CreateItem';
import { CreateItemSheet } from '@/ui/pickers/CreateItemSheet';
import type { GroupInfo } from '../../records';
import { useAsAdminOrNot } from '../../shared/use-standing';
import { type Creation, mayCreate } from './rules';

interface Props {
  group: GroupInfo;
  visible: boolean;
  close: () => void;
}

/**
 * `what` is both the value that `mayCreate` judges and part of the sentence shown, so a new kind
 * must read well after "create".
 */
const refuse = (what: Creation) =>
  handleAlert('No Authority', `You don't have authority to create ${what} because you are not managing this group.`);

/** What the plus button of a group offers. */
export function CreateSheet({ group, visible, close }: Props) {
  const asAdminOrNot = useAsAdminOrNot();
  // Returns the press handler. `begin` is passed as a function so that navigation waits for the
  // check.
  const create = (what: Creation, begin: () => void) => () => {
    close();
    asAdminOrNot((isAdmin) => (mayCreate(what, isAdmin, group.boardPrivacy) ? begin() : refuse(what)));
  };

  return (
    <CreateItemSheet close={close} visible={visible}>
      <CreateItem
        caption="Public, group and private"
        header="Event"
        icon="calendar"
        onPress={create('an event', () => navigate('ChooseEventType', { groupId: group.id, isPrivate: false }))}
      />
      <CreateItem
        caption="Your group or community board"
        header="Post"
        icon="edit"
        onPress={create('a post', () => navigate('CreatePost', { toGroup: group }))}
      />
      <CreateItem
        caption="Earn money by listing your training/coaching program"
        header="List Training/Coaching"
        icon="training"
        onPress={create('a listing', () => navigate('CoachingList'))}
      />
    </CreateItemSheet>
  );
}
