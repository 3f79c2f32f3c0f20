import { useState } from 'react';
import { playOrPause } from '../controls';
import { usePlaybackState } from '../usePlayback';

/** The playback state for a play button. A press shows at once, until the audio's state changes. */
export function usePlayButton() {
  const actual = usePlaybackState();
  const [shown, setShown] = useState({ state: actual, actual });
  if (shown.actual !== actual) setShown({ state: actual, actual });

  const press = () => {
    setShown({ state: shown.state === 'playing' ? 'paused' : 'playing', actual });
    playOrPause();
  };
  return { state: shown.state, press };
}
