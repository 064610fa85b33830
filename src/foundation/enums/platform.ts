/** Platform code in the sign-in record posted to "/users/login". */
export enum EPlatform {
  PC = 0,
  IOS = 1,
  Android = 2,
}

/** Platform name sent with device and setting requests. */
export enum EPlatformRevised {
  PC = 'PC',
  IOS = 'IOS',
  Android = 'Android',
}

/** Result of the app-update check, kept in the common state. */
export enum EUpdateAvailableState {
  None = 0,
  Available = 1,
  Upcoming = 2,
  Force = 3,
}

/** State of a release record. */
export enum EAppVersionStatus {
  Active = 0,
  InActive = 1,
}
