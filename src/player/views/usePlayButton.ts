import { useState } from 'react';
import { playOrPause } from '../controls';
import { usePlaybackState } from '../usePlayback';

/** Playback state for a play button, whose icon flips on the press, ahead of the audio. */
export function usePlayButton() {
  const { isLoading, isBuffering, isPlaying } = usePlaybackState();
  const reported = `${isBuffering} ${isPlaying}`;
  const [shown, setShown] = useState({ isPlaying, reported });
  if (shown.reported !== reported) setShown({ isPlaying, reported });

  return {
    isLoading,
    isBuffering,
    isShownAsPlaying: shown.isPlaying,
    press: () => {
      setShown({ isPlaying: !shown.isPlaying, reported });
      playOrPause();
    },
  };
}
