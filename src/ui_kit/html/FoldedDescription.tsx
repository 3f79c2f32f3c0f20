import { StyleSheet } from 'react-native';
import { stripedHTML } from '@/core/text/plainText';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { HtmlText } from './HtmlText';
import { LinkedText } from './LinkedText';

interface Props {
  /** The description without markup. */
  text?: string;
  /** The same with markup, if it has any. */
  html?: string | null;
  isExpanded: boolean;
  onToggle: () => void;
}

const previewLength = 100;
/** A plain text up to this long is never folded. */
const shortLength = 90;

/** The description of a show or an episode: its first words until somebody asks for more. */
export function FoldedDescription({ text: plain, html, isExpanded, onToggle }: Props) {
  const text = plain || stripedHTML(html ?? '');
  const toggle = (
    <>
      <Text> </Text>
      <Text aria-expanded={isExpanded} onPress={onToggle} role="button" style={styles.toggle}>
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
  // Without a preview there is still something to press.
  area: { minHeight: 38 },
  text: { ...textStyle('large-regular-headingBlack'), lineHeight: 19 },
  toggle: { ...textStyle('large-bold-headingBlack'), lineHeight: 19 },
});
