export interface Mail {
  /** Left out, the user chooses the receiver. */
  to?: string;
  subject?: string;
  body: string;
}

/** Not `URLSearchParams`: mail apps would show its "+" in the place of every blank. */
export const mailLink = ({ to = '', subject, body }: Mail): string =>
  `mailto:${to}?${subject ? `subject=${encodeURIComponent(subject)}&` : ''}body=${encodeURIComponent(body)}`;
