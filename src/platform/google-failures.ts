/** The phone lacks the Google services that its apps sign in with. */
export class PlayServicesMissing extends Error {
  override name = 'PlayServicesMissing';
}

/** Callers recognise a cancelled sign-in by "Code=-1" in the message, which is how iOS words it; the other systems use it too. */
export const cancelled = () => new Error('The user cancelled the sign-in. Code=-1');
