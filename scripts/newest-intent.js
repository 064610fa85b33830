const { withMainActivity } = require('expo/config-plugins');

/** Each text that the activity has, and the one that takes its place. */
const CHANGES = [
  ['import android.os.Bundle\n', 'import android.content.Intent\nimport android.os.Bundle\n'],
  [
    '  override fun onCreate(',
    `  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onCreate(`,
  ],
  [
    '    super.onCreate(null)\n',
    `    val isFromHistory = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) setIntent(Intent(this, javaClass))
    super.onCreate(null)
`,
  ],
];

/**
 * A tapped link or push message reaches the app as an intent, and the starting script asks its activity for that. But when an
 * app that was closed in the background is reopened, also from the list of recent apps, Android gives the activity its very
 * first intent again, and hands over a new one before the script listens. So the activity then forgets the first intent, and
 * keeps each new one.
 *
 * @param {string} activity
 */
function keepNewestIntent(activity) {
  if (activity.includes('setIntent(')) return activity;
  return CHANGES.reduce((source, [place, changed]) => {
    if (!source.includes(place))
      throw new Error(
        `MainActivity.kt lacks the line that scripts/newest-intent.js changes, so adapt that file:\n${place}`,
      );
    return source.replace(place, changed);
  }, activity);
}

/** @type {import('expo/config-plugins').ConfigPlugin} */
const withNewestIntent = (config) =>
  withMainActivity(config, (built) => {
    built.modResults.contents = keepNewestIntent(built.modResults.contents);
    return built;
  });

module.exports = Object.assign(withNewestIntent, { keepNewestIntent });
