/** A name as a word for addresses. */
export const slugOf = (name: string) =>
  name
    .toLowerCase()
    .replaceAll(/['’]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');

/** The same for a new record: its id tells it apart from those that have the word already, and from mere ids. */
export function newSlug(name: string, id: number, isTaken: (slug: string) => boolean): string {
  const slug = slugOf(name);
  return /[a-z]/.test(slug) && !isTaken(slug) ? slug : [slug, id].filter(Boolean).join('-');
}
