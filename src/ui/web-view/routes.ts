/** The route of the in-app browser. */
export interface WebBrowserParams {
  /** The page; without a web address the product's home page shows. */
  uri?: string;
  /** The header's title. */
  text?: string;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    WebBrowser: WebBrowserParams | undefined;
  }
}
