import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import {
  formatTimestampToNumberFormat,
  formatTimestampToNumberFormatShort,
} from '@/ui_kit/format/dateHelpers';

interface Props {
  publishedDate?: string;
  /** Seconds. */
  duration?: number;
  /** Less than a minute is told too; of an episode it means that the length isn't known. */
  tellsZero?: boolean;
  isPlayed?: boolean;
}

/** When an episode was published, how long it is, and whether it has been played. */
export function TimeLine({ publishedDate, duration = 0, tellsZero, isPlayed }: Props) {
  const line = useRef<ComponentRef<typeof Text>>(null);
  const [isShort, setIsShort] = useState(false);

  // Before it is seen, so that nothing jumps. Jest's texts have no size.
  useLayoutEffect(() => {
    const height = line.current?.getBoundingClientRect?.().height ?? 0;
    if (height > 1.5 * lineHeight) setIsShort(true);
  });

  const format = isShort ? formatTimestampToNumberFormatShort : formatTimestampToNumberFormat;
  const minutes = Math.trunc(duration / 60);
  const facts = [
    publishedDate && format(publishedDate, true),
    (minutes > 0 || tellsZero) && `${minutes}\u00A0min`,
  ].filter(Boolean);
  return (
    <Text numberOfLines={2} ref={line} style={[styles.line, isShort && styles.short]}>
      {facts.join(' · ') + (isPlayed ? '\u00A0\u00A0✓' : '')}
    </Text>
  );
}

const lineHeight = 17;

const styles = StyleSheet.create({
  line: { ...textStyle('medium-regular-headingBlack'), flex: 1, lineHeight },
  short: { fontSize: 12, lineHeight: 12 },
});
