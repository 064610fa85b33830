// The closed vocabularies that the app and its back end share. A member's value travels, its name never does.
export * from './audience';
export * from './coaching';
export * from './events';
export * from './groups';
export * from './notifications';
export * from './photos';
export * from './platform';
export * from './sports';
export * from './user';
