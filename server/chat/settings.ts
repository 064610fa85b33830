/**
 * How the chat service behaves where accounts differ, and where its documentation is silent: the app must cope with both ways.
 * Nothing is set by default. Tests set what they need.
 */
export interface ChatSettings {
  /** How many calls of one kind a user may make in a minute: 60 by default, any number with null. */
  callsPerMinute?: number | null;
  /** The admins of a group have the rights of other members in its chat. By default they moderate it. */
  hasNoModerators?: boolean;
  /** A refused socket gets a plain text. By default it gets the error as JSON. */
  refusesInPlainText?: boolean;
  /** A socket stays open when its token ends. By default it is refused then, as calls always are. */
  keepsConnections?: boolean;
  /** Tokens that were issued before this time have ended. In seconds since 1970. */
  endedTokensUntil?: number;
}
