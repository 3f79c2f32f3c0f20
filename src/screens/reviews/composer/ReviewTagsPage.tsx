import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reviewTags } from '@/core/constants/labels';
import { navigablePages } from '@/core/constants/places';
import { feedItemTypes } from '@/core/constants/server';
import type { RequestResult } from '@/core/requests/RequestResult';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { showOwnStars } from '@/state/feed/rateEpisode';
import { Chips } from '@/ui_kit/buttons/Chips';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import { Form } from '@/ui_kit/frames/Form';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { PageProps } from '../../page';
import { EpisodeSummaryHeader } from './EpisodeSummaryHeader';
import { canBePosted } from './ReviewForm';

/** The second step of writing a review: choosing tags and posting. */
export function ReviewTagsPage({ navigation, route }: PageProps<'ReviewTagsPage'>) {
  const { episodeData, feedItem, fields } = route.params;
  const episodeID = episodeData?.id;
  const [tags, setTags] = useState(feedItem?.tags ?? []);
  const [isRecommending, setIsRecommending] = useState(false);
  const { isSending, send } = useSending();

  const postReview = async (): Promise<RequestResult> => {
    if (episodeID === undefined) {
      AppManager.showWarning('@review-text: could post review - the episode is missing');
      return { ok: false };
    }
    const outcome = await APIManager.createFeedItem({
      kind: feedItemTypes.review,
      episodeID,
      isHidden: false,
      text: fields.review,
      stars: fields.rating,
      tags,
    });
    if (outcome.ok && fields.rating > 0) showOwnStars(episodeID, fields.rating);
    return outcome;
  };
  const recommendEpisode = () =>
    AppManager.openPage(navigablePages.recommendUsers, { episodeID }, navigation);
  /** Closes both review steps and the list of episodes to review. */
  const leave = () => AppManager.goBackPage(3, navigation);

  const buttonThat = (recommends: boolean) => ({
    canContinue: canBePosted(fields),
    loading: isSending && isRecommending === recommends,
    onNext: () => {
      if (!isSending) setIsRecommending(recommends);
      send(postReview, {
        onSent: recommends ? recommendEpisode : leave,
        failure: 'Your review could not be posted.',
      });
    },
  });

  return (
    <PageContainer>
      <EpisodeSummaryHeader episode={episodeData} navigation={navigation} />
      <Form
        contentStyle={styles.content}
        foot={
          <View style={styles.foot}>
            <NextButton
              {...buttonThat(true)}
              buttonText="Post and recommend to a friend"
              darkMode={false}
            />
            <ContinueButton {...buttonThat(false)} buttonText="Post my review" />
          </View>
        }
      >
        <Text role="heading" style={textStyle('extraLarge-semiBold-headingBlack')}>
          What's it good for?
        </Text>
        <Chips<string> labels={reviewTags} look="reviewTag" onChange={setTags} selected={tags} />
      </Form>
    </PageContainer>
  );
}

const { padding, halfPadding } = CorValues;

const styles = StyleSheet.create({
  content: { gap: padding, padding, paddingTop: 24 },
  foot: { gap: halfPadding, padding, paddingTop: halfPadding },
});
