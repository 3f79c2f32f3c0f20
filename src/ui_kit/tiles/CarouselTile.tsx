import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';
import { Placeholder } from '../loading/Placeholder';
import { Cover } from './Cover';

interface Frame {
  /** The picture's width and height, in points. */
  size?: number;
  /** The tile has no subtitle line. */
  isTitleOnly?: boolean;
}

interface Props extends Frame {
  title?: string;
  subtitle?: string;
  onPress: () => void;
  /** The picture. */
  children: ReactNode;
}

export const tileSize = 160;
const radius = 8;

/** A fixed size whatever the text, so that a tile is as tall as its placeholder. */
const frameOf = ({ size = tileSize, isTitleOnly }: Frame) => ({
  height: size + (isTitleOnly ? 27 : 46),
  width: size,
});

/** A carousel's tile: a square picture above a title and an optional subtitle. */
export function CarouselTile({ title, subtitle, onPress, children, ...frame }: Props) {
  const { size = tileSize } = frame;
  return (
    <PressArea onPress={onPress} style={[frameOf(frame), ringOutside]}>
      <View style={[styles.picture, { height: size }]}>{children}</View>
      <Text numberOfLines={1} style={[size < tileSize ? styles.small : styles.title, styles.below]}>
        {title}
      </Text>
      {subtitle ? (
        <Text numberOfLines={1} style={styles.subtitle}>
          {subtitle}
        </Text>
      ) : null}
    </PressArea>
  );
}

/** The cover of a show or an episode, as the picture of a `CarouselTile`. */
export const TileCover = ({ uri = '', size = tileSize }: { uri?: string; size?: number }) => (
  <Cover borderRadius={radius} resizeMode="cover" size={size} uri={uri} />
);

export const CarouselTilePlaceholder = (frame: Frame) => (
  <View style={frameOf(frame)}>
    <Placeholder height={frame.size ?? tileSize} radius={radius} />
    <Placeholder height={15} style={styles.below} width="85%" />
    {!frame.isTitleOnly && <Placeholder height={10} style={styles.below} width="70%" />}
  </View>
);

const styles = StyleSheet.create({
  picture: { backgroundColor: colours.defaultGrey, borderRadius: radius, overflow: 'hidden' },
  below: { marginTop: 8 },
  title: { ...textStyle('regular-bold-headingBlack'), lineHeight: 19 },
  small: { ...textStyle('small-semiBold-headingBlack'), lineHeight: 19 },
  subtitle: { ...textStyle('medium-regular-darkIconGrey'), lineHeight: 18 },
});
