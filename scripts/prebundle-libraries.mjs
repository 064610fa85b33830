import { build } from 'esbuild';

/** The entry files of the libraries that come as many small modules. */
const ENTRIES =
  /node_modules\/(@react-navigation\/[^/]+|react-native-(svg|screens|safe-area-context))\/lib\/module\/index\.js$/;
/** The app's one file that takes the icons from their library. */
const ICONS = /src\/ui\/icons\/icon-shapes\.ts$/;

/**
 * For the tests: joins each such library into one module. Every test file loads its modules anew and one by one, and that, not
 * the tests, is where most of the time goes. What a library imports from other packages stays an import.
 *
 * @param {string[]} resolveExtensions
 * @returns {import('vitest/config').Plugin}
 */
export const prebundleLibraries = (resolveExtensions) => ({
  name: 'prebundle-libraries',
  enforce: 'pre',
  async load(file) {
    if (!ENTRIES.test(file) && !ICONS.test(file)) return null;
    const { outputFiles } = await build({
      entryPoints: [file],
      bundle: true,
      format: 'esm',
      resolveExtensions,
      loader: { '.png': 'dataurl' },
      define: { 'process.env.NODE_ENV': 'process.env.NODE_ENV' },
      write: false,
      plugins: [
        {
          name: 'other-packages',
          setup: ({ onResolve }) =>
            onResolve({ filter: /^[^./]/ }, ({ path, kind }) =>
              kind === 'entry-point' || path.startsWith('lucide') ? null : { external: true },
            ),
        },
      ],
    });
    return outputFiles[0]?.text;
  },
});
