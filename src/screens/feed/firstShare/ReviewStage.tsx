import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { descriptionPreview } from '@/player/episodes/descriptionPreview';
import { useCached } from '@/server/caches/useCached';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import type { MentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import { Cover } from '@/ui_kit/tiles/Cover';
import { StageFrame } from './StageFrame';

// Not used by the app yet.

interface Props {
  podcastID: number;
  draft: MentionDraft;
  isBusy: boolean;
  onBack: () => void;
  onShare: () => void;
}

export const ReviewStage = ({ podcastID, draft, isBusy, onBack, onShare }: Props) => (
  <StageFrame
    button={{ buttonText: 'Share', loading: isBusy, onNext: onShare }}
    onBack={onBack}
    title="Share to my feed"
    titleStyle="large-semiBold-black"
  >
    <View style={styles.fields}>
      <MentionTextInput
        {...draft.input}
        inputStyle={styles.input}
        placeholder="Write a review..."
        style={styles.box}
      />
      <View style={styles.below}>
        <MentionSuggestionList {...draft.suggestions} />
        {!draft.isSuggesting && <ShowCard podcastID={podcastID} />}
      </View>
    </View>
  </StageFrame>
);

const reading = { needsComplete: true };
const coverSize = 80;

function ShowCard({ podcastID }: { podcastID: number }) {
  const show = useCached('podcastsDataCache', [podcastID], reading).at(0);
  if (!show) return null;
  return (
    <View style={styles.card}>
      <Cover
        borderRadius={CorValues.borderRadius}
        resizeMode="cover"
        size={coverSize}
        uri={show.image ?? ''}
      />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={textStyle('large-bold-headingBlack')}>
          {show.title}
        </Text>
        <Text numberOfLines={3} style={textStyle('medium-regular-darkTextGrey')}>
          {descriptionPreview(show.description ?? '')}
        </Text>
      </View>
    </View>
  );
}

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  fields: { gap: padding, paddingBottom: halfPadding, paddingHorizontal: padding },
  box: { height: 100 },
  input: { lineHeight: 25 },
  // Reserves the show card's height, so that the input doesn't shift when the card loads.
  below: { minHeight: coverSize },
  card: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 2 },
});
