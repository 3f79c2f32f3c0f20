import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { Cover } from '@/ui_kit/tiles/Cover';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

interface Props {
  /** The URL of a cover, or the URLs for a playlist's mosaic. */
  artwork: string | string[] | undefined;
  title?: string;
  subtitle?: string;
  subtitleColour?: 'textBlack' | 'grey';
  /** Rendered below the titles. */
  marks?: ReactNode;
  /** The label of an optional footer link, which also calls `onOpen`. */
  link?: string;
  onOpen: () => void;
  children?: ReactNode;
}

/** The box for the show, episode or playlist that a cached post links to. */
export function SubjectBox(props: Props) {
  const { artwork, subtitleColour = 'textBlack', link, onOpen } = props;
  const isMosaic = Array.isArray(artwork);
  return (
    <View style={styles.box}>
      <View style={styles.content}>
        <View style={styles.top}>
          <PressArea aria-hidden onPress={onOpen} tabIndex={-1}>
            <Cover
              borderRadius={borderRadius}
              resizeMode="cover"
              size={side}
              uri={isMosaic ? '' : (artwork ?? '')}
            />
            {isMosaic && artwork.length > 0 && (
              <ListImageMosaic imageArray={artwork} style={styles.mosaic} />
            )}
          </PressArea>
          <View style={styles.beside}>
            <PressArea onPress={onOpen} style={styles.titles}>
              <Text numberOfLines={2} style={textStyle('large-bold-black')}>
                {props.title}
              </Text>
              <Text numberOfLines={2} style={textStyle(`medium-medium-${subtitleColour}`)}>
                {props.subtitle}
              </Text>
            </PressArea>
            <View style={styles.marks}>{props.marks}</View>
          </View>
        </View>
        {props.children}
      </View>
      {link && (
        <PressArea onPress={onOpen} style={styles.link}>
          <Text style={textStyle('large-semiBold-linkBlue')}>{link}</Text>
        </PressArea>
      )}
    </View>
  );
}

const side = 80;
const { borderRadius } = CorValues;
const borderColor = colours.sectionBorderColor;

const styles = StyleSheet.create({
  box: { borderColor, borderRadius, borderWidth: 1 },
  content: { gap: 8, padding: 10 },
  top: { alignItems: 'flex-start', flexDirection: 'row', gap: 10 },
  mosaic: { borderRadius, height: side, position: 'absolute', width: side },
  beside: { flex: 1, gap: 4, justifyContent: 'space-between', minHeight: side },
  titles: { gap: 2 },
  marks: { alignItems: 'center', flexDirection: 'row' },
  link: {
    alignItems: 'center',
    borderColor,
    borderTopWidth: 1,
    height: 44,
    justifyContent: 'center',
  },
});
