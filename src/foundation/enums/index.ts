// Enums shared with the back end. Only a member's value is sent, never its name.
export * from './audience';
export * from './coaching';
export * from './events';
export * from './groups';
export * from './notifications';
export * from './photos';
export * from './platform';
export * from './sports';
export * from './user';
