export const REQUEST_FAILED = 'The request cannot be completed at this time. Please try again later.';
export const THIS_REQUEST_FAILED = 'This request cannot be completed at this time. Please try again later.';
/** The variant, with a trailing space, of the profile, the editor and the invitations. */
export const MEMBER_REQUEST_FAILED = `${REQUEST_FAILED} `;
export const OWNER_STAYS = "This is a group owner. You can't change or remove owner's status.";
export const NO_MEMBERS = 'No members found';
export const FIRST_NAME_MISSING = 'Please provide a first name';
export const LAST_NAME_MISSING = 'Please provide a last name';
export const EMAIL_MISSING = 'Please provide an email';

export const deleteQuestion = ({ firstName, lastName }: { firstName: string; lastName: string }) => ({
  headerText: 'Delete',
  text: `Are you sure you want to delete ${`${firstName} ${lastName}`.trim() || 'this member'}?`,
  buttonText: 'Delete',
});
