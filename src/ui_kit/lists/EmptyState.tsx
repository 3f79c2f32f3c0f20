import { type ColorValue, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { EmptyBlock, type EmptyBlockProps } from './EmptyBlock';

interface Props extends EmptyBlockProps {
  imageBackgroundColour?: ColorValue;
  heading?: string;
  subTitle?: string;
  idArrayLength?: number;
  downloadedContentLength?: number;
}

/** What a list shows while it has nothing to show. */
export const EmptyState = ({
  imageBackgroundColour = colours.yellow,
  heading = '',
  subTitle = '',
  children,
  ...block
}: Props) => (
  <EmptyBlock badgeColour={imageBackgroundColour} {...block}>
    {heading ? (
      <Text role="heading" style={styles.heading}>
        {heading}
      </Text>
    ) : null}
    {subTitle ? (
      <Text style={[heading ? styles.underHeading : styles.alone, styles.subTitle]}>
        {subTitle}
      </Text>
    ) : null}
    {children}
  </EmptyBlock>
);

const styles = StyleSheet.create({
  heading: {
    ...textStyle('extraLarge-bold-black'),
    marginTop: CorValues.halfPadding,
    textAlign: 'center',
  },
  subTitle: { lineHeight: 18, marginVertical: CorValues.halfPadding, textAlign: 'center' },
  underHeading: textStyle('large-regular-headingBlack'),
  alone: textStyle('regular-regular-headingBlack'),
});
