const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** The libraries' small settings, but neither the secrets nor the id by which the attribution service knows the installation. */
const RULES = `
    <include domain="sharedpref" path="."/>
    <exclude domain="sharedpref" path="SecureStore"/>
    <exclude domain="sharedpref" path="appsflyer-data"/>`;

const FILES = {
  'backup_rules.xml': `<full-backup-content>${RULES}
</full-backup-content>
`,
  // Since Android 12.
  'data_extraction_rules.xml': `<data-extraction-rules>
  <cloud-backup>${RULES}
  </cloud-backup>
  <device-transfer>${RULES}
  </device-transfer>
</data-extraction-rules>
`,
};

/**
 * Writes what Android's backups hold, and thus what a new phone takes over. `app.config.ts` names the files in the manifest.
 *
 * @type {import('expo/config-plugins').ConfigPlugin}
 */
const withBackupRules = (config) =>
  withDangerousMod(config, [
    'android',
    (built) => {
      const folder = join(built.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      for (const [name, text] of Object.entries(FILES)) writeFileSync(join(folder, name), text);
      return built;
    },
  ]);

module.exports = withBackupRules;
