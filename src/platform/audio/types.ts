/** Seconds that one press jumps, in the app and on the lock screen. */
export const jumpSeconds = 15;

export type AudioTrack = {
  /** A URL, or the path of a downloaded file. */
  address: string;
  title: string;
  artist?: string;
  /** A URL, or the path of a downloaded file. */
  artwork?: string;
  userAgent?: string;
};

export type AudioState = 'none' | 'connecting' | 'playing' | 'buffering' | 'paused' | 'stopped';

/** All in seconds; `duration` is 0 until it is known. */
export type AudioProgress = { position: number; duration: number; buffered: number };

export type AudioEvents = {
  state: AudioState;
  progress: AudioProgress;
  /**
   * The track can't be played. It is "stopped" now, or "paused" if it wasn't to play. The value is
   * the reason, for the log.
   */
  error: string;
  /** Emitted once each time the track plays to its end. */
  end: undefined;
  /**
   * The headphones are gone while nothing sounds, so the next sound would come from the loudspeaker. The
   * phone itself pauses what sounds. Only Android tells.
   */
  headphonesGone: undefined;
};

/**
 * What the user does with the system's media controls. A browser leaves it to the app to act. On the
 * phones the player has already obeyed, and a pause shows only in its state.
 */
export type RemoteEvent =
  | 'remote-play'
  | 'remote-pause'
  | 'remote-stop'
  | 'remote-duck'
  | 'remote-seek'
  | 'remote-jump-forward'
  | 'remote-jump-backward';

export type RemoteHandler = (detail: { position?: number }) => void;

/** The background audio player. It has one track at a time and needs no setup. */
export type Audio = {
  /** Replaces the current track. Playback doesn't start until `play`. */
  load(track: AudioTrack): Promise<void>;
  /** Plays as soon as the track is ready. A track that has ended restarts from the beginning. */
  play(): Promise<void>;
  pause(): Promise<void>;
  /** Stops the track for good. The system's media controls can't resume it. */
  stop(): Promise<void>;
  /** If the track isn't ready yet, sets the position at which it will start. */
  seek(position: number): Promise<void>;
  /** 1 is normal speed. Applies to later tracks too. */
  setSpeed(speed: number): Promise<void>;
  state(): AudioState;
  progress(): AudioProgress;
  /** Releases the track and the system's media controls. The next `load` sets them up again. */
  destroy(): Promise<void>;
  /** Subscribes to an event. Returns the unsubscribe function. */
  on<Name extends keyof AudioEvents>(
    event: Name,
    listener: (value: AudioEvents[Name]) => void,
  ): () => void;
  /** Sets the handler for an event of the system's media controls, replacing any earlier one. */
  onRemote(event: RemoteEvent, handler: RemoteHandler): void;
};
