/** The phone lacks the Google services that its apps sign in with. */
export class PlayServicesMissing extends Error {
  override name = 'PlayServicesMissing';
}
