const {withMainActivity} = require('expo/config-plugins');

const CREATION = 'super.onCreate(null)';

const CREATION_WITHOUT_OLD_LINK = `val isFromRecentApps =
      (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecentApps) {
      // Its link was followed long ago.
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }
    ${CREATION}`;

const TAKING_NEW_LINK = `
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
}
`;

/**
 * React Native looks for the link that opened the app in the activity's first intent. But Android also makes the
 * activity anew, with that same intent, and hands over a tapped link afterwards, before JavaScript runs.
 */
module.exports = config =>
  withMainActivity(config, activity => {
    const {contents} = activity.modResults;
    if (!contents.includes(CREATION) || contents.includes('onNewIntent')) {
      throw new Error('Links would get lost: the main activity has changed');
    }
    activity.modResults.contents = contents
      .replace(CREATION, CREATION_WITHOUT_OLD_LINK)
      .replace(/}\s*$/, TAKING_NEW_LINK);
    return activity;
  });
