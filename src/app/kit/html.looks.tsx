/*
 * Shows how formatted and plain descriptions are drawn, and adds a few loading placeholders. One
 * marked-up sample goes to HtmlText directly and also to FoldedDescription, which gets the plain
 * text beside it. WithState holds whether a description is unfolded, since the entries themselves
 * are constants and could not react to a toggle.
 */
import { View } from 'react-native';
import { textStyle } from '@/core/theme';
import { FoldedDescription } from '@/ui_kit/html/FoldedDescription';
import { HtmlText } from '@/ui_kit/html/HtmlText';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import type { Look } from './Look';
import { WithState } from './WithState';

/**
 * Each part is there for a case: an entity, nested emphasis, a list item broken across two source
 * lines, a mail link, a bare address followed by a full stop, and a script element.
 */
const notes = `<h2>In this episode</h2>
<p>Two friends &amp; one slow train. <b>Bring tea</b>, <i>and time</i>.</p>
<ul><li>The platform</li><li>What the conductor said about
everything that came after, and what it has to do with bread</li></ul>
<p>Write to <a href="mailto:hello@slowtrain.example">us</a>, or see
https://slowtrain.example/episodes/the-long-way-home?part=2.</p>
<script>alert('never')</script>`;
/**
 * The address in it has no scheme.
 */
const plain =
  'Two friends and one slow train. They bring tea, and time. See www.slowtrain.example/episodes for all that they have seen on the way.';

/**
 * The toggle passes the opposite of the current value, so each press flips the description between
 * folded and unfolded, starting folded.
 */
export const html: Look[] = [
  {
    name: 'HtmlText',
    look: (
      <View style={{ padding: 16 }}>
        <HtmlText
          html={notes}
          style={{ ...textStyle('large-regular-headingBlack'), lineHeight: 19 }}
        />
      </View>
    ),
  },
  ...[notes, ''].map((html) => ({
    name: `FoldedDescription, ${html ? 'with markup' : 'plain'}`,
    look: (
      <View style={{ padding: 16 }}>
        <WithState start={false}>
          {(isExpanded, setExpanded) => (
            <FoldedDescription
              html={html}
              isExpanded={isExpanded}
              onToggle={() => setExpanded(!isExpanded)}
              text={plain}
            />
          )}
        </WithState>
      </View>
    ),
  })),
  {
    name: 'Placeholder: a picture, a title, a button',
    look: (
      <View style={{ gap: 12, padding: 16 }}>
        <Placeholder height={70} width={70} />
        <Placeholder width="60%" />
        <Placeholder height={40} radius={20} width="48%" />
      </View>
    ),
  },
];
