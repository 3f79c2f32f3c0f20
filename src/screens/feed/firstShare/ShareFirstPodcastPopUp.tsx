import { useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { BottomSheet } from '@/ui_kit/frames/BottomSheet';
import { Portal } from '@/ui_kit/frames/Portal';
import { useMentionDraft, wireText } from '@/ui_kit/mentions/useMentionDraft';
import { ChoosingStage } from './ChoosingStage';
import { ReviewStage } from './ReviewStage';
import { type ItunesID, useShowChoice } from './useShowChoice';

// Not used by the app yet.

interface Props {
  modalOpen?: boolean;
  /** Called when the user dismisses the sheet. */
  shareFirstPodcastPopUpClosed?: () => void;
  /** Called when the server accepts the post. */
  shareFirstPodcastPopUpClosedSuccessful: () => void;
}

/**
 * Guides the user to their first post: choose a show, then write about it. The choice and the draft
 * are state outside the sheet, so they survive closing it.
 */
export const ShareFirstPodcastPopUp = (props: Props) => (
  // The inputs' values are state of `PopUp`, which must therefore be in the same portal as the
  // inputs.
  <Portal>
    <PopUp {...props} />
  </Portal>
);

function PopUp({
  modalOpen = false,
  shareFirstPodcastPopUpClosed,
  shareFirstPodcastPopUpClosedSuccessful,
}: Props) {
  const choice = useShowChoice();
  const draft = useMentionDraft();
  const resolving = useSending();
  const posting = useSending();
  const [selectedPodcastID, setSelectedPodcastID] = useState<number | null>(null);

  const podcastSearchResultTapped = (itunesID: ItunesID) => {
    if (itunesID !== choice.selectedPodcastItunesID) resolving.reset();
    choice.podcastSearchResultTapped(itunesID);
  };

  const sharePodcastNextPressed = (itunesID: ItunesID) =>
    resolving.send(() => APIManager.getPodcastInfo.ask(null, itunesID), {
      onSent: ({ body }) => setSelectedPodcastID(body.podcast_id),
    });

  const sharePodcastBackPressed = () => {
    setSelectedPodcastID(null);
    draft.clear();
  };

  const shareFirstPodcastPressed = () => {
    const post = async () => {
      const { commentText: text, taggedUsers: mentions } = wireText(
        await draft.corrected(),
      ).asMap();
      const podcastID = selectedPodcastID;
      return APIManager.createFeedItem({ kind: 'review', podcastID, text, mentions });
    };
    posting.send(post, {
      onSent: () => shareFirstPodcastPopUpClosedSuccessful(),
      failure: 'Your post could not be sent.',
    });
  };

  const dismiss = () => {
    // `posting` is not reset: with its request still in flight, a second press would post twice.
    resolving.reset();
    shareFirstPodcastPopUpClosed?.();
  };

  return (
    <BottomSheet aria-label="Share your first show!" onClose={dismiss} visible={modalOpen}>
      {selectedPodcastID === null ? (
        <ChoosingStage
          {...choice}
          isBusy={resolving.isSending}
          onNext={sharePodcastNextPressed}
          podcastSearchResultTapped={podcastSearchResultTapped}
        />
      ) : (
        <ReviewStage
          draft={draft}
          isBusy={posting.isSending}
          onBack={sharePodcastBackPressed}
          onShare={shareFirstPodcastPressed}
          podcastID={selectedPodcastID}
        />
      )}
    </BottomSheet>
  );
}
