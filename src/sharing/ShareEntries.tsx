/*
 * Lists the ways to share an item and runs the chosen one. Each entry logs its press and then
 * opens a page of the app, copies the link, hands over to another app or moves to the page for
 * adding to a list. Entries whose text contains the title get it first through `withTitle`. The
 * ones that leave the app close the menu and wait for the sheet to go, whereas copying closes it
 * only after success.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { sharePopUpCloseEvents } from '@/core/constants/sharing';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { useCachedItems } from '@/server/caches/useCachedItems';
import { shareAnywhere } from '@/server/sharing';
import { useSending } from '@/ui_kit/buttons/useSending';
import { waitForSheetExit } from '@/ui_kit/frames/BottomSheet';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { type CloseReason, idsOf, titleOf } from './menuItem';
import { PanelHeading } from './PanelHeading';
import { ShareRow } from './ShareRow';
import { shareIcons } from './shareIcons';
import { type ShareTarget, shareTo } from './shareTo';

interface Props {
  item: IdTypePair;
  navigation: NavigationHandle;
  close: (reason?: CloseReason) => void;
  onAddToList: () => void;
}

const { user, recommend, share } = sharePopUpCloseEvents;

function textMessage({ type }: IdTypePair, title: string): string {
  const word = type === 'playlist' ? 'playlist' : 'podcast';
  return `I think you'll like this ${word} - ${title}. You can listen to it on Sonavera`;
}

/** The first page of the share menu. */
export function ShareEntries({ item, navigation, close, onAddToList }: Props) {
  // Prefetches the item, whose title some entries need.
  useCachedItems([item]);
  const { send } = useSending();

  // Closes the menu and returns a promise for the end of the sheet's exit, so that callers can
  // hold back whatever they open next.
  const leave = (reason: CloseReason) => {
    close(reason);
    return waitForSheetExit();
  };
  // Passes the page all three id props, of which only the one for the item's type is set.
  // Navigation is requested before the menu closes, and all three pages report the `recommend`
  // reason.
  const open = (
    page: 'ShareToFeedAddNotePage' | 'GroupSearchToPostPage' | 'RecommendUsersPage',
  ) => {
    gotoPage(page, idsOf(item), false, navigation);
    close(recommend);
  };
  // Looks the title up before anything closes, so the menu is still there while it loads. The
  // title may be an empty string, which `titleOf` returns for a record without one.
  const withTitle = (use: (title: string) => Promise<void>) =>
    send(() => titleOf(item), { onSent: ({ title }) => use(title) });

  // Closes without a reason, and only if the link was copied. After a failure the menu stays open,
  // so the user can try again.
  const copyLink = async () => {
    if ((await shareTo('CLIPBOARD', item)).ok) close();
  };
  // `beforeShare` closes the menu on the way to the other app. The second `close` covers a failure
  // that comes before that step; if it comes later, `close` runs twice and has to tolerate it.
  const shareToApp = async (target: ShareTarget, message?: string) => {
    const { ok } = await shareTo(target, item, { message, beforeShare: () => leave(user) });
    if (!ok) close(user);
  };
  // Unlike `shareToApp`, this waits for the sheet's exit itself, then opens the system's choice of
  // targets.
  const shareElsewhere = async (title: string) => {
    await leave(share);
    await shareAnywhere(item, title);
  };

  // `event` is the name used in analytics and is separate from the visible label: "Send over text
  // message" is logged as "Share menu: SMS". Changing a label therefore leaves the statistics
  // intact.
  const entry = (label: string, icon: keyof typeof shareIcons, event: string, act: () => void) => (
    <ShareRow
      icon={shareIcons[icon]}
      label={label}
      onPress={() => {
        analytics.logEvent(`Share menu: ${event}`);
        act();
      }}
    />
  );

  return (
    <>
      <PanelHeading
        exit={{ label: 'Close', icon: downArrow, onPress: () => close(user) }}
        icon={<ScaledIcon source={shareIcons.menu} />}
        title="Share Menu"
      />
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.entries}
      >
        {entry('Post to my feed ', 'feed', 'Feed', () => open(navigablePages.ShareToFeedAddNote))}
        {entry('Post to a group', 'group', 'Group', () => open(navigablePages.GroupSearchToPost))}
        {entry('Direct recommend to a friend', 'direct', 'Direct recommend', () =>
          open(navigablePages.recommendUsers),
        )}
        {entry('Copy link', 'link', 'Copy Link', copyLink)}
        {entry('Send over text message', 'textMessage', 'SMS', () =>
          withTitle((title) => shareToApp('SMS', textMessage(item, title))),
        )}
        {entry('Share to Instagram Stories', 'instagram', 'Instagram', () =>
          shareToApp('INSTAGRAM_STORIES'),
        )}
        {item.type !== 'playlist' && entry('Add to list', 'list', 'Add to list', onAddToList)}
        {entry('Other share options', 'other', 'Other share options', () =>
          withTitle(shareElsewhere),
        )}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  entries: { borderTopColor: colours.sectionBorderColor, borderTopWidth: 1, flex: 1 },
  down: { transform: [{ rotate: '90deg' }] },
});

/**
 * The forward arrow turned by 90 degrees points down. This must stay below `styles`, which it
 * reads as soon as the module loads.
 */
const downArrow = (
  <View style={styles.down}>
    <ScaledIcon source={images['final-images/share-popup/forward-arrow-icon.png']} />
  </View>
);
