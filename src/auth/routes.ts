export interface ConfirmInformationParams {
  firstName?: string;
  lastName?: string;
  email?: string;
  /** True exactly when no e-mail is known: the user types it then. */
  emailDisabled?: boolean;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    ConfirmInformation: ConfirmInformationParams;
  }
}
