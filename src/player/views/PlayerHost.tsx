import { useRef, useState } from 'react';
import { type HostInstance, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { useCloseOnUncover } from '@/core/navigation/uncover';
import { getState, useSelector } from '@/core/store';
import { ShareMenu } from '@/sharing/ShareMenu';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { showIDOf } from '../records';
import { FullPlayer } from './FullPlayer';
import { MiniPlayer } from './MiniPlayer';
import { SleepTimerSheet } from './SleepTimerSheet';
import { SlideUpOverlay } from './SlideUpOverlay';

/** `navigation` is that of the page which renders the player. */
interface Props {
  navigation: NavigationHandle;
}

/** Renders the open player: a bar above the home tabs, which expands to the full screen. */
export function PlayerHost({ navigation }: Props) {
  const isOpen = useSelector(({ episodePlayer }) => episodePlayer.playerControlState.isPlayerOpen);
  return isOpen && <OpenPlayer navigation={navigation} />;
}

/** The longest that a page transition takes, in milliseconds. */
const pageTransitionTime = 600;

function OpenPlayer({ navigation }: Props) {
  const opener = useRef<HostInstance>(null);
  const [isExpanded, setExpanded] = useState(false);
  const [isTimerSheetOpen, setTimerSheetOpen] = useState(false);
  const [sharedEpisodeID, setSharedEpisodeID] = useState<number | null>(null);
  useCloseOnUncover(isExpanded, () => setExpanded(false));

  const collapse = () => {
    RateAppPrompt();
    setExpanded(false);
  };
  const goToPodcastPage = () => {
    const { playingEpisodeDetails: episode } = getState().episodePlayer;
    const podcastID = episode && showIDOf(episode);
    if (!podcastID) return;
    gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation);
    // Collapse only once the new page covers the player, so that the user doesn't see it.
    setTimeout(() => setExpanded(false), pageTransitionTime);
  };
  const goToAddReviewPage = () => {
    const { playerControlState, playingEpisodeRating } = getState().episodePlayer;
    const params = {
      episodeID: playerControlState.episodeID,
      userRating: playingEpisodeRating,
      fromPlayer: true,
    };
    gotoPage(navigablePages.ShareToFeedAddNote, params, false, navigation);
  };
  const share = () => setSharedEpisodeID(getState().episodePlayer.playerControlState.episodeID);

  return (
    <View>
      <MiniPlayer expandPlayerHandler={() => setExpanded(true)} opener={opener} />
      <SlideUpOverlay
        isOpen={isExpanded}
        navigation={navigation}
        onClose={collapse}
        opener={opener}
      >
        <FullPlayer
          expandPlayerHandler={collapse}
          goToAddReviewPageHandler={goToAddReviewPage}
          goToPodcastPageHandler={goToPodcastPage}
          onShareButtonPressed={share}
          openTimerPopupHandler={() => setTimerSheetOpen(true)}
        />
      </SlideUpOverlay>
      <ShareMenu
        episodeID={sharedEpisodeID}
        navigation={navigation}
        playlistID={null}
        podcastID={null}
        sharePopUpClosed={() => setSharedEpisodeID(null)}
      />
      <SleepTimerSheet onClose={() => setTimerSheetOpen(false)} visible={isTimerSheetOpen} />
    </View>
  );
}
