import { memo, type ReactNode } from 'react';
import {
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { CommonStyles } from '../CommonStyles';
import { ScaledIcon } from '../images/ScaledIcon';
import { BarTitle } from './BarTitle';

interface Props {
  /** Without an action, `leftImage` is shown in a yellow badge. */
  leftAction?: () => void;
  leftImage?: ImageRequireSource;
  /** Optically centres the headphones icon, which is bottom-heavy. */
  headphones?: boolean;
  title?: string;
  titleImage?: ImageRequireSource;
  rightAction?: () => void;
  rightImage?: ImageRequireSource;
  /** The screen reader label of `rightImage`. */
  rightLabel?: string;
  /** Rendered on the right when there is no `rightImage`. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The header of the home tabs and of the pages that create lists. */
export const PageHeaderBar = memo(function PageHeaderBar({
  leftAction,
  leftImage,
  headphones = false,
  title,
  titleImage,
  rightAction,
  rightImage,
  rightLabel,
  children,
  style,
}: Props) {
  return (
    <View style={[styles.bar, style]}>
      {leftAction && (
        <PressArea
          aria-label="Back"
          hitSlop={{ left: CorValues.padding }}
          onPress={leftAction}
          style={styles.left}
        >
          {leftImage && <ScaledIcon source={leftImage} />}
        </PressArea>
      )}
      {!leftAction && leftImage && (
        <View style={[CommonStyles.mediumBadge, styles.badge]}>
          <ScaledIcon
            size={CorValues.tabHeaderIconSize}
            source={leftImage}
            style={headphones && styles.headphones}
          />
        </View>
      )}
      <View style={styles.title}>
        {titleImage && <ScaledIcon source={titleImage} />}
        <BarTitle style={styles.titleText}>{title}</BarTitle>
      </View>
      <PressArea
        aria-label={rightLabel}
        disabled={!rightAction}
        onPress={rightAction}
        style={styles.right}
      >
        {rightImage ? <ScaledIcon source={rightImage} /> : children}
      </PressArea>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    // To show the bottom border, a page sets its width.
    borderBottomColor: colours.iconGrey,
    flexDirection: 'row',
    height: 70,
    paddingHorizontal: CorValues.padding,
  },
  left: { alignSelf: 'stretch', justifyContent: 'center', paddingRight: CorValues.padding },
  badge: { backgroundColor: colours.yellow, marginRight: 12 },
  headphones: { marginBottom: 5, marginLeft: 2 },
  title: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
  titleText: { flexShrink: 1 },
  right: { alignItems: 'center', alignSelf: 'stretch', flexDirection: 'row', paddingLeft: 8 },
});
