/** The layer that a file belongs to. docs/architecture.md shows their order. */
export type Layer =
  | 'platform'
  | 'foundation'
  | 'assets'
  | 'ui'
  /** Of a feature: what draws nothing. */
  | 'data'
  /** Of a feature: the views and hooks that neighbours use. */
  | 'shared'
  /** Of a feature: screens, components, flows and whatever else is not named above. */
  | 'inside'
  | 'shell'
  | 'server'
  | 'test';

export interface Place {
  layer: Layer;
  /** The folder that relative imports stay within: a layer's, or a feature's. */
  home: string;
  /** Whether only files of the same feature may import it. */
  isPrivate?: boolean;
}

const TEST = /\.test(\.|$)|^src\/.*\/testing(\/|$)|^(tests|scripts)\//;
const LAYERS: Layer[] = ['platform', 'foundation', 'assets', 'ui', 'shell'];

/** The layers within a feature, by path. The first match wins; anything else is "inside". */
const FEATURE_LAYERS: [RegExp, Omit<Place, 'home'>][] = [
  [/^shared(\/|$)/, { layer: 'shared' }],
  [/^(routes|feature|gallery|screens|components|flows)$/, { layer: 'inside', isPrivate: true }],
  [/^calls(\/|$)|^[^/]*reducer$/, { layer: 'data', isPrivate: true }],
  [/^(client|texts)\/|^[^/]+$/, { layer: 'data' }],
];

/** @param path from the project's root, with or without its extension. Every other folder of `src/` is a feature. */
export function placeOf(path: string): Place | undefined {
  const [root = '', folder = '', ...rest] = path.replace(/(\.\w+)*\.tsx?$/, '').split('/');
  const home = root === 'src' ? `src/${folder}` : root;
  if (TEST.test(path)) return { layer: 'test', home };
  if (root === 'server') return { layer: 'server', home };
  if (root !== 'src') return undefined;
  const layer = LAYERS.find((name) => name === folder);
  if (layer) return { layer, home };
  const part = FEATURE_LAYERS.find(([pattern]) => pattern.test(rest.join('/')))?.[1];
  return { ...(part ?? { layer: 'inside', isPrivate: true }), home };
}
