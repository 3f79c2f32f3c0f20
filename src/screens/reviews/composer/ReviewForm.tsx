import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Review, ReviewDraft } from '@/core/navigation/params';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { CountedTextBox } from '@/ui_kit/fields/CountedTextBox';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { Form } from '@/ui_kit/frames/Form';

export type ReviewFields = ReviewDraft['fields'];

/** A review needs a rating or a text, not both. */
export const canBePosted = ({ rating, review }: ReviewFields) =>
  review.trim() !== '' || rating !== 0;

interface Props {
  /** Scrolls with the fields. */
  header: ReactNode;
  feedItem?: Review;
  onNext: (fields: ReviewFields) => void;
}

/** The star rating and text fields of a review. */
export function ReviewForm({ header, feedItem, onNext }: Props) {
  const [rating, setRating] = useState(feedItem?.review_stars ?? 0);
  const [review, onTextChange] = useState(feedItem?.review_text ?? '');
  const fields = { rating, review };
  const onStarPress = (star: number) => setRating(star === 1 && rating === 1 ? 0 : star);

  return (
    <Form
      foot={
        <NextButton
          buttonText="Post"
          canContinue={canBePosted(fields)}
          onNext={() => onNext(fields)}
          style={styles.foot}
        />
      }
      room={90}
    >
      {header}
      <View style={styles.fields}>
        <Text role="heading" style={textStyle('extraLarge-semiBold-black')}>
          Rate This Episode
        </Text>
        <StarRating onPress={onStarPress} rating={rating} />
        <CountedTextBox
          maxLength={400}
          onChange={onTextChange}
          placeholder="What did you think of this episode"
          value={review}
        />
      </View>
    </Form>
  );
}

const { padding } = CorValues;

const styles = StyleSheet.create({
  fields: { gap: padding, padding, paddingTop: 24 },
  foot: { padding, paddingTop: CorValues.halfPadding },
});
