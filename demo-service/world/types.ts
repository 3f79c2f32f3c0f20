import type { Category, Interest, ReviewTag } from './categories.ts';
import type {
  NotificationKind,
  NotificationPlace,
  NotificationScreen,
  notifySettings,
} from './notificationKinds.ts';

/** A timestamp, in milliseconds since 1970. */
export type Moment = number;

export type ItemKind = 'podcast' | 'episode' | 'playlist';
export type Item = { kind: ItemKind; id: number };

/**
 * A text with each "@name" removed, leaving the separator before it, and the mentions' positions.
 */
export type TaggedText = { text: string; mentions: { position: number; personId: number }[] };

export const tipServices = ['Patreon', 'Venmo', 'Paypal'] as const;

export const personTypes = ['none', 'listener', 'podcaster'] as const;

export type Person = {
  id: number;
  username: string;
  email: string;
  password: string;
  firstName: string;
  lastName: string;
  type: (typeof personTypes)[number];
  bio: string;
  website: string;
  /** The calling code, digits only. */
  countryCode: string;
  /** Digits only, starting with the calling code. */
  phone: string;
  /** A path that starts with "media/", or null for the default picture. */
  picture: string | null;
  isVerified: boolean;
  isPromoted: boolean;
  isPrivate: boolean;
  isSuspended: boolean;
  isIndie: boolean;
  /** The person's listens are posted as hidden. */
  hidesListens: boolean;
  autoplays: boolean;
  notify: Record<(typeof notifySettings)[number], boolean>;
  hasRatedTheApp: boolean;
  tipJars: { service: (typeof tipServices)[number]; url: string }[];
  tipsApproved: boolean;
  interests: Interest[];
  /** The people whom this person has dismissed from their follow suggestions. */
  unwantedIds: number[];
  /** The person's ids on social networks, by which friends from there find them. */
  socialIds: Partial<Record<'facebook' | 'twitter' | 'instagram', string>>;
  joinedAt: Moment;
};

export type Show = {
  id: number;
  /** The show's id in the public podcast directory. */
  directoryId: number;
  title: string;
  artist: string;
  description: string;
  picture: string;
  category: Category;
  hostId: number | null;
  isIndie: boolean;
  /** Requests for the show's details fail with a 500. */
  isBroken: boolean;
  /** The next read of the show's RSS feed finds a new episode. */
  hasNews?: boolean;
};

export type Episode = {
  id: number;
  showId: number;
  title: string;
  description: string;
  seconds: number;
  publishedAt: Moment;
};

export type Follow = { followerId: number; followeeId: number; isAccepted: boolean; at: Moment };
export type Block = { blockerId: number; blockedId: number };
export type Subscription = { personId: number; showId: number; at: Moment };
export type Bookmark = { personId: number; item: Item; at: Moment };

/** A person's playback position in an episode. */
export type Listen = {
  personId: number;
  episodeId: number;
  seconds: number;
  isPlayed: boolean;
  /** The person has removed the episode from their unfinished episodes. */
  isDismissed?: boolean;
  at: Moment;
};

export type Post = TaggedText & {
  id: number;
  authorId: number;
  kind: 'listen' | 'review';
  /** What the post is about; null for a text-only post. */
  item: Item | null;
  /** 1 to 5, or 0 without a rating. */
  stars: number;
  /** The review's "good for" tags. */
  tags: ReviewTag[];
  isHidden: boolean;
  groupId: number | null;
  isPinned: boolean;
  at: Moment;
};

export type Comment = TaggedText & {
  id: number;
  postId: number;
  authorId: number;
  /** The id of the thread's root comment. A root has its own id here. */
  threadId: number;
  /** The comment that this one replies to. */
  parentId: number | null;
  at: Moment;
};

export type Discussion = TaggedText & {
  id: number;
  showId: number;
  authorId: number;
  at: Moment;
};

export type Like = { personId: number; kind: 'post' | 'comment' | 'discussion'; id: number };

export type Group = {
  id: number;
  name: string;
  description: string;
  rules: string | null;
  picture: string;
  isPrivate: boolean;
  isRecommended: boolean;
  members: { personId: number; isAdmin: boolean; joinedAt: Moment }[];
  /** The people with a pending join request. */
  requestIds: number[];
  invitedIds: number[];
  createdAt: Moment;
};

export type Playlist = {
  id: number;
  ownerId: number;
  title: string;
  description: string;
  isPublic: boolean;
  isFeatured: boolean;
  items: Item[];
  createdAt: Moment;
};

export type Recommendation = {
  id: number;
  senderId: number;
  receiverId: number;
  item: Item;
  text: string;
  at: Moment;
};

export type Notification = {
  id: number;
  receiverId: number;
  kind: NotificationKind;
  screen: NotificationScreen;
  senderId: number | null;
  groupId: number | null;
  episodeId: number | null;
  title: { text: string; bold: boolean }[];
  text: { text: string; bold: boolean }[];
  /** The note that came with a recommendation. */
  quote: string | null;
  place: { kind: NotificationPlace; id: number | null; title: string | null };
  isUnread: boolean;
  /** A client has acknowledged the notification. It stays unread until its list has been shown. */
  isKnown?: boolean;
  at: Moment;
};

export const periods = ['week', 'month', 'alltime'] as const;
export type Period = (typeof periods)[number];

/** A chart entry; its index is its rank. `lastPosition` is null for a new entry. */
export type ChartRow = { id: number; lastPosition: number | null };

export type Charts = {
  shows: Record<Period, ChartRow[]>;
  episodes: Record<Period, ChartRow[]>;
  people: Record<'podcaster' | 'listener' | 'reviewer', ChartRow[]>;
};

/** A show in the public podcast directory that hasn't been imported into the catalogue yet. */
export type DirectoryShow = Pick<Show, 'directoryId' | 'title' | 'artist' | 'category' | 'picture'>;

type Session = { personId: number; expiresAt: Moment };

/** An OAuth token issued by the simulated Facebook or Twitter. */
export type Grant = {
  kind: 'facebook' | 'twitterRequest' | 'twitter';
  token: string;
  secret: string;
  /** `verifier` and `returnAddress` apply only to a request token that is yet to be exchanged. */
  verifier: string;
  returnAddress: string;
};

export type StoredFile = { id: number; type: string; bytes: Uint8Array };

export type World = {
  people: Map<number, Person>;
  shows: Map<number, Show>;
  episodes: Map<number, Episode>;
  groups: Map<number, Group>;
  posts: Map<number, Post>;
  comments: Map<number, Comment>;
  discussions: Map<number, Discussion>;
  playlists: Map<number, Playlist>;
  recommendations: Map<number, Recommendation>;
  notifications: Map<number, Notification>;
  follows: Follow[];
  blocks: Block[];
  subscriptions: Subscription[];
  bookmarks: Bookmark[];
  listens: Listen[];
  likes: Like[];
  charts: Charts;
  directory: DirectoryShow[];
  /** Keyed by access token. */
  sessions: Map<string, Session>;
  /** Keyed by OAuth token. */
  grants: Map<string, Grant>;
  /** Uploaded files, keyed by their path below "media/". */
  files: Map<string, StoredFile>;
  /** The last id that `newId` has given out. */
  lastId: number;
};
