import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { RequestResult } from '@/core/requests/RequestResult';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import type { MainButtonProps } from '@/ui_kit/buttons/MainButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import type { StoredText } from '@/ui_kit/mentions/storedText';
import { useMentionDraft, type WireText, wireText } from '@/ui_kit/mentions/useMentionDraft';
import { type FrameProps, WritingFrame } from './ComposeFrame';

interface Props extends Omit<FrameProps, 'children'> {
  /** A preview of the item that the post is about. */
  children?: FrameProps['children'];
  /** The initial text. */
  start?: StoredText;
  hasStars?: boolean;
  /** The initial rating. Without `hasStars`, it is passed to `submit` unchanged. */
  rating?: number;
  Button?: ComponentType<MainButtonProps>;
  buttonText: string;
  submit: (draft: WireText, stars: number) => Promise<RequestResult>;
  /** Called when the server accepts the post, unless the page has closed by then. */
  onSent?: () => void;
}

/** The page for writing or editing a post. The draft is kept if sending fails. */
export function Composer({
  children,
  start,
  hasStars = false,
  rating = 0,
  Button = ContinueButton,
  buttonText,
  submit,
  onSent,
  ...frame
}: Props) {
  const draft = useMentionDraft(start);
  const [stars, setStars] = useState(rating);
  const { isSending, send } = useSending();
  const post = () => send(async () => submit(wireText(await draft.corrected()), stars), { onSent });

  return (
    <WritingFrame
      {...frame}
      button={<Button buttonText={buttonText} canContinue loading={isSending} onNext={post} />}
      isSending={isSending}
    >
      {children}
      {hasStars && (
        <StarRating
          disabled={isSending}
          onPress={setStars}
          rating={stars}
          starPadding={20}
          starSize={0.61}
          style={styles.stars}
        />
      )}
      <MentionTextInput {...draft.input} placeholder="Write a review..." style={styles.box} />
      <MentionSuggestionList {...draft.suggestions} style={styles.suggestions} />
    </WritingFrame>
  );
}

const styles = StyleSheet.create({
  stars: { alignSelf: 'center' },
  box: { height: 100 },
  suggestions: { marginTop: -8 },
});
