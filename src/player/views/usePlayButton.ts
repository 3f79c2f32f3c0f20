import { useState } from 'react';
import { playOrPause } from '../controls';
import { usePlaybackState } from '../usePlayback';

/** The state of the sound for a play button, which changes under the finger, before the sound does. */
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
