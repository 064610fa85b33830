const { readFileSync, renameSync, writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/**
 * Makes a config plugin that corrects a file of an installed package whenever the project of its platform is made.
 *
 * @param {'android' | 'ios'} platform
 * @param {string} name the package
 * @param {string} path the file in it
 * @param {(source: string) => string} fix
 * @returns {import('expo/config-plugins').ConfigPlugin}
 */
const packageFix = (platform, name, path, fix) => (config) =>
  withDangerousMod(config, [
    platform,
    (built) => {
      const file = join(dirname(require.resolve(`${name}/package.json`)), path);
      // A new file in its place: some package managers share the installed one between projects.
      writeFileSync(`${file}.new`, fix(readFileSync(file, 'utf8')));
      renameSync(`${file}.new`, file);
      return built;
    },
  ]);

module.exports = { packageFix };
