const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** Android takes over only what is named, and there is no such folder. */
const RULES = `<data-extraction-rules>
  <cloud-backup>
    <include domain="file" path="nothing"/>
  </cloud-backup>
  <device-transfer>
    <include domain="file" path="nothing"/>
  </device-transfer>
</data-extraction-rules>
`;

/**
 * Writes that neither a backup nor a new phone takes over any of the app's data. `app.config.ts` names the file in the manifest.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
const withBackupRules = (config) =>
  withDangerousMod(config, [
    'android',
    (built) => {
      const folder = join(built.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'data_extraction_rules.xml'), RULES);
      return built;
    },
  ]);

module.exports = withBackupRules;
