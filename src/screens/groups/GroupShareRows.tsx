import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import { shareAnywhere } from '@/server/sharing';
import { ShareRow } from '@/sharing/ShareRow';
import { shareIcons } from '@/sharing/shareIcons';
import { shareTo } from '@/sharing/shareTo';
import type { GroupDetails } from '@/state/groups/records';
import { useSending } from '@/ui_kit/buttons/useSending';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';

const textMessage: ImageRequireSource = require('../../../final-assets/images/share-icons/sms_icon.png');

/** The options for sharing a group outside the app. */
export function GroupShareRows({ group: { group_id, name = '' } }: { group: GroupDetails }) {
  const { send } = useSending();
  const item = { type: 'group', id: group_id } as const;
  const message = `I think you'll like this podcast group on Sonavera - ${name}. I love it as a place to share and learn about great podcasts.`;

  const counted = (event: string, share: () => unknown) => () => {
    analytics.logEvent(`Share menu: ${event}`);
    share();
  };
  const shareElsewhere = () => send(() => shareAnywhere(item, name).then(() => ({ ok: true })));

  return (
    <View style={styles.rows}>
      <ShareRow
        icon={textMessage}
        label="Send over text message"
        onPress={counted('SMS', () => shareTo('SMS', item, { message }))}
      />
      <ShareRow
        icon={shareIcons.instagram}
        label="Share to Instagram Stories"
        onPress={() => shareTo('INSTAGRAM_STORIES', item)}
      />
      <ShareRow
        icon={shareIcons.link}
        label="Copy link"
        onPress={counted('Copy Link', () => shareTo('CLIPBOARD', item))}
      />
      <ShareRow
        icon={shareIcons.other}
        label="Other share options"
        onPress={counted('Other share options', shareElsewhere)}
      />
    </View>
  );
}

export const ShareRowsPlaceholder = () => (
  <Placeholders count={4} style={styles.rows}>
    <View style={styles.row}>
      <Placeholder height={40} radius={20} width={40} />
      <Placeholder width="55%" />
      <Placeholder style={styles.mark} width={10} />
    </View>
  </Placeholders>
);

const styles = StyleSheet.create({
  rows: { paddingTop: CorValues.halfPadding },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    height: 54,
    paddingHorizontal: CorValues.padding,
  },
  mark: { marginLeft: 'auto' },
});
