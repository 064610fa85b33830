import { isWebAddress } from '@/platform/web-address';

/** A stretch of a text; with `address` it is a link. */
export interface TextPart {
  /** Where it begins in the whole text. */
  start: number;
  text: string;
  address?: string;
}

/** The first group keeps a link from beginning inside a word, a mail address or an address of another scheme. */
const LINK = /(^|[^\w@./-])((?:https?:\/\/|www\.)[^\s<>"“”]+)/gi;
const HAS_HOST = /^(?:https?:\/\/|www\.)[^./?#]/i;
const PUNCTUATION = ".,;:!?'’…*";
const OPENING: Record<string, string> = { ')': '(', ']': '[', '}': '{' };

/** Leaves out what belongs to the sentence: its punctuation, and brackets that were opened before the link. */
function withoutTail(link: string): string {
  let end = link.length;
  for (; end > 0; end--) {
    const last = link.charAt(end - 1);
    const opening = OPENING[last];
    const closesOwnBracket = opening && link.lastIndexOf(opening, end) > link.lastIndexOf(last, end - 2);
    if (opening ? closesOwnBracket : !PUNCTUATION.includes(last)) break;
  }
  return link.slice(0, end);
}

/** Cuts a text into its web links and what lies between them. The text may be anybody's, so only http and https count. */
export function splitAtWebLinks(whole: string): TextPart[] {
  const parts: TextPart[] = [];
  let done = 0;
  const addPlainUpTo = (end: number) => {
    if (end > done) parts.push({ start: done, text: whole.slice(done, end) });
  };

  for (const { 1: before = '', 2: found = '', index } of whole.matchAll(LINK)) {
    const text = withoutTail(found);
    const address = /^www\./i.test(text) ? `https://${text}` : text;
    if (!HAS_HOST.test(text) || !isWebAddress(address)) continue;
    const start = index + before.length;
    addPlainUpTo(start);
    parts.push({ start, text, address });
    done = start + text.length;
  }
  addPlainUpTo(whole.length);
  return parts;
}
