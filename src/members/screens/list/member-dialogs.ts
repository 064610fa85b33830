/** The confirmation dialogs about members, for `useConfirm`. `act` runs when the user confirms. */
type Act = () => unknown;

/**
 * Only builds the dialog. `act` is passed on without being called, so nothing has changed while
 * the question is on show.
 */
export const makeAdminModal = (name: string, act: Act) => ({
  headerText: 'Make admin',
  text: `${name} will now be able to create and manage events, edit group settings, remove members and give other members admin status.`,
  buttonText: 'Make admin',
  act,
});

/**
 * The button reads "Remove", as in `removeMemberModal`. Only header and question tell the user
 * which of the two is meant.
 */
export const removeAdminModal = (name: string, act: Act) => ({
  headerText: 'Remove admin',
  text: `Are you sure you want to remove ${name} as a group admin?`,
  buttonText: 'Remove',
  act,
});

/**
 * The name goes into the question as given: "Ann Lee" makes it "Are you sure you want to remove
 * Ann Lee from the group?".
 */
export const removeMemberModal = (name: string, act: Act) => ({
  headerText: 'Remove Member?',
  text: `Are you sure you want to remove ${name} from the group?`,
  buttonText: 'Remove',
  act,
});

/** @unused */
export const leaveGroupModal = (groupName: string, act: Act) => ({
  headerText: 'Leave Group?',
  text: `Do you want to leave ${groupName}`,
  buttonText: 'Leave',
  act,
});

/** @unused */
export const onlyAdminModal = () => ({
  text: "You are the only admin. You can't leave group, or remove yourself as admin.",
  buttonText: 'Ok',
  cancel: false,
  act: () => {},
});
