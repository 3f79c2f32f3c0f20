import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  formatTimestampToNumberFormat,
  formatTimestampToNumberFormatShort,
  type Moment,
} from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';

interface Props {
  publishedDate?: Moment;
  /** Seconds. */
  duration?: number;
  /** Shows "0 min" too. Off for episodes, where a duration of 0 means that it is unknown. */
  showsZero?: boolean;
  isPlayed?: boolean;
}

const small = { fontSize: 12, lineHeight: 12 };

/** From widest to most compact. A line that doesn't fit switches to the next format for good. */
const forms = [
  { format: formatTimestampToNumberFormat, between: ' · ', size: { lineHeight: 17 } },
  { format: formatTimestampToNumberFormatShort, between: ' · ', size: small },
  // Two lines need no dot, which would dangle at the end of the first.
  { format: formatTimestampToNumberFormatShort, between: '\n', size: small },
] as const;

/** An episode's publication date and duration, and a tick if it has been played. */
export function DateAndDuration({ publishedDate, duration = 0, showsZero, isPlayed }: Props) {
  const line = useRef<ComponentRef<typeof Text>>(null);
  const [form, setForm] = useState<(typeof forms)[number]>(forms[0]);

  // Measures before paint, so that the layout doesn't jump. In Jest a `Text` can't be measured.
  useLayoutEffect(() => {
    const height = line.current?.getBoundingClientRect?.().height ?? 0;
    if (height > 1.5 * form.size.lineHeight) setForm(forms[forms.indexOf(form) + 1] ?? form);
  });

  const minutes = Math.trunc(duration / 60);
  const facts = [
    publishedDate && form.format(publishedDate, true),
    (minutes > 0 || showsZero) && `${minutes}\u00A0min`,
  ].filter(Boolean);
  return (
    <Text numberOfLines={2} ref={line} style={[styles.line, form.size]}>
      {facts.join(form.between) + (isPlayed ? '\u00A0\u00A0✓' : '')}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { ...textStyle('medium-regular-headingBlack'), flex: 1 },
});
