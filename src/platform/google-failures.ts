/** The phone lacks the Google services that its apps sign in with. */
export class PlayServicesMissing extends Error {
  override name = 'PlayServicesMissing';
}

/** In the iPhone's own words, by which callers know it on every system. */
export const cancelled = () => new Error('The user cancelled the sign-in. Code=-1');
