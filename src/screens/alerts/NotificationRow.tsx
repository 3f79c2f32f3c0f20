/*
 * Draws a notification as a pressable row of texts with the picture laid over its left side, and a
 * placeholder with the same measurements. Since the picture is positioned absolutely, the layout
 * doesn't make room for it: the margin and the minimum height of the texts do. Titles and texts
 * arrive as runs of bold or plain words, and `wordsOf` spaces them alike on screen and in the
 * plain string from `titleOf`.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { NotificationListEntry, TextRun } from '@/state/notifications/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { UnreadDot } from './UnreadDot';

interface Props {
  entry: NotificationListEntry;
  time?: string;
  /**
   * A square image shows an item and is part of the row; a round one is a button for the sender.
   */
  isSquare: boolean;
  onPress: () => void;
  /**
   * Without a handler the picture is hidden from screen readers. Whether touches pass through it
   * to the row depends on `isSquare` alone.
   */
  onPicturePress?: () => void;
}

const { padding, mediumProfilePicSize: pictureSize } = CorValues;

export function NotificationRow({ entry, time, isSquare, onPress, onPicturePress }: Props) {
  return (
    <View>
      <PressArea onPress={onPress} style={styles.row}>
        <View style={styles.texts}>
          <Runs runs={entry.notification_title} />
          <Runs runs={entry.notification_text} style={styles.body} />
          {entry.recommend_text ? <Text style={styles.note}>{entry.recommend_text}</Text> : null}
          {time ? <Text style={styles.time}>{time}</Text> : null}
        </View>
        <View style={styles.end}>{entry.unread && <UnreadDot />}</View>
      </PressArea>
      {/* Overlays the row as a sibling: screen readers can't reach a button nested in a button. */}
      <View aria-hidden={!onPicturePress} style={[styles.picture, isSquare && styles.passive]}>
        <ProfilePicture
          influencer={entry.is_influencer}
          isSquare={isSquare}
          onPress={onPicturePress}
          size={pictureSize}
          source={AppManager.getImageURI(entry.image_url)}
          fallback={images['final-images/profile_icon.png']}
        />
      </View>
    </View>
  );
}

/**
 * Trims each run and adds one space, so that runs join evenly whatever spaces they came with: "Ann
 * " and " liked your post" become "Ann liked your post ". `titleOf` trims the last space off.
 * `String` is needed for a value such as a number, which has no `trim`.
 */
const wordsOf = ({ text }: TextRun) => `${String(text).trim()} `;

/** The notification's title as a plain string. */
export const titleOf = (entry: NotificationListEntry) =>
  entry.notification_title.map(wordsOf).join('').trim();

/**
 * An empty list renders nothing, so it leaves no blank line or margin behind. The outer Text makes
 * the runs flow and wrap as one paragraph.
 */
const Runs = ({ runs, style }: { runs: TextRun[]; style?: StyleProp<TextStyle> }) =>
  runs.length > 0 && (
    <Text style={[styles.runs, style]}>
      {runs.map((run, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the runs of a text never move
        <Text key={index} style={run.bold ? styles.bold : styles.plain}>
          {wordsOf(run)}
        </Text>
      ))}
    </Text>
  );

/**
 * A radius of half the size makes the placeholder a circle, like the round picture it stands for.
 */
export const NotificationRowPlaceholder = ({ isSquare }: Pick<Props, 'isSquare'>) => (
  <View style={styles.row}>
    <Placeholder
      height={pictureSize}
      radius={isSquare ? 3 : pictureSize / 2}
      style={styles.picture}
      width={pictureSize}
    />
    <View style={[styles.texts, styles.bars]}>
      <Placeholder height={12} width="65%" />
      <Placeholder height={12} width="85%" />
      <Placeholder height={12} width={40} />
    </View>
  </View>
);

/**
 * Shared by the row's vertical padding and the picture's `top`, because an absolutely positioned
 * view isn't moved by its parent's padding. With a single value, the picture and the texts start
 * at the same height.
 */
const above = 12;

/**
 * With a padding of 16 and a picture of 48, for example, the picture spans 16 to 64 and the texts
 * start at 16 + 48 + 16 = 80, which leaves a gap of 16. The minimum height of the texts makes the
 * row at least 48 + 2 * 12 = 72 high, so the picture never sticks out below a short text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', outlineOffset: -3, padding, paddingVertical: above },
  picture: { left: padding, position: 'absolute', top: above },
  passive: { pointerEvents: 'none' },
  texts: {
    flex: 1,
    justifyContent: 'center',
    marginLeft: pictureSize + padding,
    minHeight: pictureSize,
  },
  // The width is reserved even without the unread dot, so the text doesn't rewrap when the dot
  // goes.
  end: { alignItems: 'flex-end', justifyContent: 'center', width: 20 },
  runs: { ...textStyle('large-regular-black'), lineHeight: 20 },
  plain: textStyle('large-regular-black'),
  bold: textStyle('large-bold-black'),
  body: { marginTop: 3 },
  note: {
    ...textStyle('large-regular-darkTextGrey'),
    fontStyle: 'italic',
    lineHeight: 20,
    marginTop: 5,
  },
  time: { ...textStyle('medium-regular-darkTextGrey'), marginTop: 8 },
  bars: { gap: 7 },
});
