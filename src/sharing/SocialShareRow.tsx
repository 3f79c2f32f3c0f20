/*
 * Shows a row of icon buttons that share one item. The app buttons go through `shareTo` with a
 * message chosen by `shareType`, while the last one passes the item and its title to
 * `shareAnywhere`. Every route logs an event, but the app buttons do it in the `beforeShare`
 * callback and the last one right on the press.
 */
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { shareTypes } from '@/core/constants/sharing';
import { CorValues } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import { type SharedItem, shareAnywhere } from '@/server/sharing';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { type ShareTarget, shareTo } from './shareTo';

// Not used by the app yet.

type ShareType = keyof typeof shareTypes;

interface Props {
  itemType: SharedItem['type'];
  itemID: number;
  itemTitle: string;
  /** Selects the message that is shared with the link. */
  shareType?: ShareType;
}

/**
 * Drives the buttons in this order. `target` selects the app in `shareTo` and is the React key, so
 * it must be unique; `name` appears in both the accessibility label and the analytics event.
 */
const apps: { target: ShareTarget; name: string; icon: ImageRequireSource }[] = [
  {
    target: 'FACEBOOK',
    name: 'Facebook',
    icon: require('../../final-assets/images/new-icons/facebook.png'),
  },
  {
    target: 'INSTAGRAM_STORIES',
    name: 'Instagram',
    icon: require('../../final-assets/images/new-icons/instagram.png'),
  },
  {
    target: 'TWITTER',
    name: 'Twitter',
    icon: require('../../final-assets/images/new-icons/twitter.png'),
  },
];

/**
 * The profile message ignores the title. Types without a case of their own get the general text:
 * `GENERIC` with the title "Dawn" starts with "Check out Dawn on".
 */
function messageOf(shareType: ShareType, title: string): string {
  switch (shareType) {
    case shareTypes.OWN_PROFILE:
      return 'Follow me on Sonavera to see what podcasts I listen to!';
    case shareTypes.PLAYLIST:
      return `I think you'll like this playlist - ${title}. You can listen to it on Sonavera!`;
    default:
      return `Check out ${title} on ${appName}!`;
  }
}

/** Four icons that share an item outside the app: three apps, and the system's share sheet. */
export function SocialShareRow({ itemType, itemID, itemTitle, shareType = 'GENERIC' }: Props) {
  const item = { type: itemType, id: itemID };
  // The message is built on the press, from the current title and type.
  const shareToApp = (target: ShareTarget, name: string) =>
    shareTo(target, item, {
      message: messageOf(shareType, itemTitle),
      // Logged when `shareTo` calls back, not on the press itself, so a share that ends before
      // that point isn't counted.
      beforeShare: () => analytics.logEvent(`Share icons: ${name}`),
    });
  // Takes no message, so `shareType` has no effect on this button.
  const shareElsewhere = () => {
    analytics.logEvent('Share icons: Generic');
    shareAnywhere(item, itemTitle);
  };

  return (
    <View style={styles.row}>
      {apps.map(({ target, name, icon }) => (
        <IconButton
          icon={icon}
          key={target}
          label={`Share to ${name}`}
          onPress={() => shareToApp(target, name)}
        />
      ))}
      <IconButton
        icon={images['final-images/sub-menu-icon.png']}
        label="Other share options"
        onPress={shareElsewhere}
      />
    </View>
  );
}

/**
 * The picture carries no text, so the label is what a screen reader announces.
 */
const IconButton = (props: { icon: ImageRequireSource; label: string; onPress: () => void }) => (
  <PressArea aria-label={props.label} onPress={props.onPress} style={styles.button}>
    <ScaledIcon size={CorValues.playerIconSize} source={props.icon} />
  </PressArea>
);

/**
 * Each button has a fixed area of 44 by 44, whatever the size of its icon.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  button: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
});
