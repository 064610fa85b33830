/** Folder of a stored photo; its text, lower-cased, names the folder in image addresses. */
export enum EPhotoContainer {
  None = 'None',
  Theme = 'Theme',
  Group = 'Group',
  Event = 'Event',
  Discussion = 'Discussion',
  Post = 'Post',
  Board = 'Board',
  Member = 'Member',
  User = 'User',
}

/** Stored size variant; its text, lower-cased, is joined to the folder name in image addresses. */
export enum EPhotoSize {
  None = 'None',
  Origin = 'Origin',
  Normal = 'Normal',
  Thumbnail = 'Thumbnail',
}
