/** What a search's description of a place reads like in a row: "Los Angeles, CA", "90012, United States". */
export function convertLocationDescription(text: string | undefined): string {
  if (!text) return '';
  if (text.split(', ').at(-1) !== 'USA') return text;
  const [first, second] = text.split(',');
  if (second === undefined) return '';
  if (second.replace(' ', '').length <= 2) return `${first},${second}`;
  const [, , zipcode] = second.split(' ');
  return zipcode ? `${zipcode}, United States` : text;
}
