/** Records within records, addressed by dotted paths such as "message.content.container". */
export type Tree = { [key: string]: unknown };

export const isTree = (value: unknown): value is Tree =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

export const valueAt = (tree: Tree, path: string): unknown =>
  path.split('.').reduce<unknown>((node, key) => (isTree(node) ? node[key] : undefined), tree);

/** A tree that holds nothing but this value. */
export const treeOf = (path: string, value: unknown) =>
  path.split('.').reduceRight((inner, key) => ({ [key]: inner }), value) as Tree;

/** A new tree: records merge key by key, any other value of `over` takes the place of the one below. */
export function merged(below: Tree, over: Tree): Tree {
  const result = { ...below };
  for (const [key, value] of Object.entries(over)) {
    const known = result[key];
    result[key] = isTree(known) && isTree(value) ? merged(known, value) : value;
  }
  return result;
}
