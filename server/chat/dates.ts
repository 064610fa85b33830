let latest = 0;

/** The current time, strictly increasing: messages are ordered, and counted as read, by it. */
export function chatTime(): string {
  latest = Math.max(Date.now(), latest + 1);
  return new Date(latest).toISOString();
}

/** A date as the service sends it: with up to nine decimals, but without zeros at the end. So it doesn't sort as a text. */
export function serviceDate(date: string): string {
  const [second, milliseconds = '000'] = date.replace('Z', '').split('.');
  const nanoseconds = String(Number(milliseconds) ** 3 % 1_000_000).padStart(6, '0');
  return `${second}.${milliseconds}${nanoseconds}Z`.replace(/\.?0+Z$/, 'Z');
}
