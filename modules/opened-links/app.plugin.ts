import { CodeGenerator, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

/**
 * Android starts an activity that it restores, or that is opened from the recent apps, with the
 * intent of its first start. The link or notification in that intent has been handled, so it is
 * removed before React Native and expo-notifications read it.
 */
const removeHandledIntent = `    if (
      savedInstanceState != null ||
      (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    ) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }`;

const withoutHandledIntents: ConfigPlugin = (config) =>
  withMainActivity(config, (activity) => {
    const { contents } = CodeGenerator.mergeContents({
      src: activity.modResults.contents,
      newSrc: removeHandledIntent,
      tag: 'opened-links',
      anchor: /super\.onCreate\(null\)/,
      offset: 0,
      comment: '    //',
    });
    activity.modResults.contents = contents;
    return activity;
  });

export default withoutHandledIntents;
