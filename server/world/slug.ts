export const slugOf = (name: string) =>
  name
    .toLowerCase()
    .replaceAll(/['’]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');

/**
 * A unique slug for a new record. The id is appended when the slug is taken, or has no letter and could pass for an id.
 */
export function newSlug(name: string, id: number, isTaken: (slug: string) => boolean): string {
  const slug = slugOf(name);
  return /[a-z]/.test(slug) && !isTaken(slug) ? slug : [slug, id].filter(Boolean).join('-');
}
