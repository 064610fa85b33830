import type { SeenCall } from './traffic';

/** For `rewrite`: some back ends answer without a body where a list or a page is empty, as most of a new user's are. */
export function withoutEmptyLists(body: unknown, { path }: SeenCall): unknown {
  const items = Array.isArray(body) ? body : (body as { items?: unknown } | null)?.items;
  return path.startsWith('/api') && Array.isArray(items) && items.length === 0 ? undefined : body;
}
