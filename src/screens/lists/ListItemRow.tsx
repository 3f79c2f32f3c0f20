import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { keysAsValues } from '@/core/constants/keysAsValues';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Cover } from '@/ui_kit/tiles/Cover';

export const actionButtonTypes = keysAsValues('menu', 'add', 'tick', 'delete', 'arrow');
type ActionButtonType = keyof typeof actionButtonTypes;

export const addIcon: ImageRequireSource = require('../../../final-assets/images/add.png');
const playIcon: ImageRequireSource = require('../../../final-assets/images/play-white.png');

const actionButtons: Record<ActionButtonType, { label: string; icon: ImageRequireSource }> = {
  menu: { label: 'Options', icon: images['final-images/sub-menu-icon.png'] },
  add: { label: 'Add', icon: addIcon },
  tick: { label: 'In the list', icon: require('../../../final-assets/images/tick-list.png') },
  delete: { label: 'Remove', icon: images['final-images/trash-icon.png'] },
  arrow: { label: 'Open', icon: require('../../../final-assets/images/forward-arrow.png') },
};

interface Props {
  itemType?: 'episode' | 'podcast';
  coverImage?: string;
  title?: string;
  /** For an episode, its show's title; for a show, its artist. */
  description?: string;
  /** In seconds. */
  duration?: number;
  actionButtonType?: ActionButtonType;
  /** Each of the row's three press targets does nothing without its callback. */
  listItemPressed?: () => void;
  playEpisodePressed?: () => void;
  actionButtonPressed?: () => void;
}

const coverSize = 64;
export const rowHeight = coverSize + CorValues.padding;

/**
 * An episode or a show on a list's pages. The page decides what the row, play and action presses
 * do.
 */
export function ListItemRow({
  itemType = 'episode',
  coverImage = '',
  title = '',
  description = '',
  duration = 0,
  actionButtonType = actionButtonTypes.menu,
  listItemPressed,
  playEpisodePressed,
  actionButtonPressed,
}: Props) {
  const isEpisode = itemType === 'episode';
  const { label, icon } = actionButtons[actionButtonType];
  return (
    <View testID="list-item">
      <Touchable
        disabled={!listItemPressed}
        onPress={listItemPressed}
        role={listItemPressed && 'button'}
        style={styles.row}
      >
        <Cover
          borderRadius={CorValues.borderRadius}
          resizeMode="cover"
          size={coverSize}
          uri={coverImage}
        />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <View style={styles.line}>
            <Text
              ellipsizeMode={isEpisode ? 'tail' : 'middle'}
              numberOfLines={1}
              style={[styles.second, styles.shrinks]}
            >
              {description}
            </Text>
            {isEpisode && (
              <Text style={styles.second}>{` • ${Math.round(duration / 60)} min`}</Text>
            )}
          </View>
        </View>
      </Touchable>
      {/* Overlays the row as a sibling: screen readers can't reach a button nested in a button. */}
      {isEpisode && (
        <PressArea aria-label={`Play: ${title}`} onPress={playEpisodePressed} style={styles.veil}>
          <AppImage source={playIcon} style={styles.play} />
        </PressArea>
      )}
      <PressArea
        action={label}
        aria-label={`${label}: ${title}`}
        disabled={!actionButtonPressed}
        onPress={actionButtonPressed}
        style={styles.action}
      >
        <ScaledIcon source={icon} />
      </PressArea>
    </View>
  );
}

const actionWidth = 8 + 24 + CorValues.padding;
const overRow = { height: coverSize, position: 'absolute', top: CorValues.halfPadding } as const;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingLeft: CorValues.padding,
    paddingRight: actionWidth,
    paddingVertical: CorValues.halfPadding,
  },
  texts: { flex: 1, gap: 12, justifyContent: 'center', paddingHorizontal: CorValues.padding },
  title: { ...textStyle('large-bold-headingBlack'), lineHeight: 17 },
  line: { flexDirection: 'row' },
  second: { ...textStyle('large-regular-darkTextGrey'), flexShrink: 0, lineHeight: 18 },
  shrinks: { flexShrink: 1 },
  veil: {
    ...overRow,
    backgroundColor: 'rgba(0,0,0,.1)',
    borderRadius: CorValues.borderRadius,
    left: CorValues.padding,
    width: coverSize,
  },
  play: { height: 45, left: 10, top: 10, width: 45 },
  action: {
    ...overRow,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: CorValues.padding,
    right: 0,
    width: actionWidth,
  },
});
