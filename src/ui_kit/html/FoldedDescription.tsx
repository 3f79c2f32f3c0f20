import { StyleSheet } from 'react-native';
import { stripedHTML } from '@/core/text/plainText';
import { inlineButton, Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { HtmlText } from './HtmlText';
import { LinkedText } from './LinkedText';

interface Props {
  /** The description as plain text. */
  text?: string;
  /** The description as HTML, if available. */
  html?: string | null;
  isExpanded: boolean;
  onToggle: () => void;
}

const previewLength = 100;
/** Plain text up to this length gets no "...more" toggle. */
const shortLength = 90;

/** The description of a show or an episode, truncated until the user expands it. */
export function FoldedDescription({ text: plain, html, isExpanded, onToggle }: Props) {
  const text = plain || stripedHTML(html ?? '');
  const toggle = (
    <>
      <Text> </Text>
      <Text aria-expanded={isExpanded} onPress={onToggle} role={inlineButton} style={styles.toggle}>
        {isExpanded ? '...less' : '...more'}
      </Text>
    </>
  );
  if (!hasMarkup(html)) {
    return (
      <LinkedText
        maxLength={isExpanded ? undefined : previewLength}
        onLinkPress={isExpanded ? undefined : onToggle}
        style={styles.text}
        text={text}
      >
        {text.length > shortLength && toggle}
      </LinkedText>
    );
  }
  return (
    <Touchable accessible={false} onPress={onToggle} style={styles.area} tabIndex={-1}>
      {isExpanded ? (
        <HtmlText html={html} style={styles.text}>
          {toggle}
        </HtmlText>
      ) : (
        <LinkedText maxLength={previewLength} style={styles.text} text={text}>
          {text && toggle}
        </LinkedText>
      )}
    </Touchable>
  );
}

function hasMarkup(html: string | null | undefined): html is string {
  const start = html?.search(/<[a-z]/i) ?? -1;
  return start >= 0 && (html ?? '').includes('>', start);
}

const styles = StyleSheet.create({
  // Leaves something to press even when the preview is empty.
  area: { minHeight: 38 },
  text: { ...textStyle('large-regular-headingBlack'), lineHeight: 19 },
  toggle: { ...textStyle('large-bold-headingBlack'), lineHeight: 19 },
});
