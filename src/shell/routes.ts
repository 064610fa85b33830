declare module '@/foundation/navigation/routes' {
  interface Routes {
    /** The tabs of a signed-in user. */
    Main: undefined;
  }
}

export type {};
