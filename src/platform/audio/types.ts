export type AudioTrack = {
  /** A web address, or the path of a kept file. */
  address: string;
  title: string;
  artist?: string;
  /** A web address, or the path of a kept file. */
  artwork?: string;
  userAgent?: string;
};

export type AudioState =
  'none' | 'connecting' | 'ready' | 'playing' | 'buffering' | 'paused' | 'stopped';

/** All in seconds; `duration` is 0 until it is known. */
export type AudioProgress = { position: number; duration: number; buffered: number };

export type AudioEvents = {
  state: AudioState;
  progress: AudioProgress;
  /** The track can't be played; the value says why, for the log. */
  error: string;
  /** The track has played to its end; once for each time it does. */
  end: undefined;
};

export type RemoteEvent =
  | 'remote-play'
  | 'remote-pause'
  | 'remote-stop'
  | 'remote-duck'
  | 'remote-seek'
  | 'remote-jump-forward'
  | 'remote-jump-backward';

export type RemoteHandler = (detail: { position?: number }) => void;

/** The background player. It holds one track at a time and needs no setting up. */
export type Audio = {
  /** Takes the place of the track before it, in silence until `play`. */
  load(track: AudioTrack): Promise<void>;
  /** Before the sound is ready: plays as soon as it is. After the end: from the start again. */
  play(): Promise<void>;
  pause(): Promise<void>;
  /** Ends the sound and keeps the track. */
  stop(): Promise<void>;
  /** Before the sound is ready: the track will start there. */
  seek(position: number): Promise<void>;
  /** 1 is normal; holds for later tracks too. */
  setSpeed(speed: number): Promise<void>;
  state(): AudioState;
  progress(): AudioProgress;
  /** Lets go of the track and of the system's media controls. The next `load` brings them back. */
  destroy(): Promise<void>;
  /** Calls the listener until the returned function is called. */
  on<Name extends keyof AudioEvents>(
    event: Name,
    listener: (value: AudioEvents[Name]) => void,
  ): () => void;
  /** Runs `install`, which sets the handlers of the system's media controls with `onRemote`. */
  registerPlaybackService(install: () => void): void;
  /** Sets the one handler of an event of the system's media controls. */
  onRemote(event: RemoteEvent, handler: RemoteHandler): void;
};
