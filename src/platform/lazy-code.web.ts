// Sets up the loader that is wrapped here.
import 'expo';

declare global {
  /** What `import()` fetches a screen's file with. It fetches each file once, and again after a failure. */
  var __loadBundleAsync: (path: string) => Promise<void>;
}

/**
 * The code that several lazy screens share lies in one file, which grows with every screen. The built page only names it
 * (`scripts/export.ts`), and it is fetched when the first of them is opened.
 */
export function prepareLazyCode(): void {
  const shared = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  if (!shared) return;
  const load = globalThis.__loadBundleAsync;
  // Sequential: a screen's chunk runs as soon as it arrives, and would stay broken without the shared code.
  globalThis.__loadBundleAsync = (path) => load(shared).then(() => load(path));
}
