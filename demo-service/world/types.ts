import type { Category, Interest, ReviewTag } from './categories.ts';
import type {
  NotificationKind,
  NotificationPlace,
  NotificationScreen,
  notifySettings,
} from './notificationKinds.ts';

/** A moment, in milliseconds since 1970. */
export type Moment = number;

export type ItemKind = 'podcast' | 'episode' | 'playlist';
export type Item = { kind: ItemKind; id: number };

/** A text in which each "@name" is cut down to the separator before it, and where the names stood. */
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
  /** The calling code, digits alone. */
  countryCode: string;
  /** Digits alone, the calling code first. */
  phone: string;
  /** Path below the picture store, or null for the default picture. */
  picture: string | null;
  isVerified: boolean;
  isPromoted: boolean;
  isPrivate: boolean;
  isSuspended: boolean;
  isIndie: boolean;
  /** Their listens are posted without being shown to others. */
  hidesListens: boolean;
  autoplays: boolean;
  notify: Record<(typeof notifySettings)[number], boolean>;
  hasRatedTheApp: boolean;
  tipJars: { service: (typeof tipServices)[number]; url: string }[];
  tipsApproved: boolean;
  interests: Interest[];
  /** People whom they don't want to be shown as somebody to follow. */
  unwantedIds: number[];
  /** Who they are elsewhere, by which friends there find them here. */
  socialIds: Partial<Record<'facebook' | 'twitter' | 'instagram', string>>;
  joinedAt: Moment;
};

export type Show = {
  id: number;
  /** The show's number in the public podcast directory. */
  directoryId: number;
  title: string;
  artist: string;
  description: string;
  picture: string;
  category: Category;
  hostId: number | null;
  isIndie: boolean;
  /** Its details can't be served: the service answers 500. */
  isBroken: boolean;
  /** An episode has come out that the service finds when it reads the show's feed again. */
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

/** How far somebody got with an episode. */
export type Listen = {
  personId: number;
  episodeId: number;
  seconds: number;
  isPlayed: boolean;
  /** Taken off the list of unfinished episodes. */
  isPutAside?: boolean;
  at: Moment;
};

export type Post = TaggedText & {
  id: number;
  authorId: number;
  kind: 'listen' | 'review';
  /** What the post is about; null for a post of text alone. */
  item: Item | null;
  /** 1 to 5, or 0 when none were given. */
  stars: number;
  /** What the episode is good for. */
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
  /** The first comment of the thread, which is its own. */
  threadId: number;
  /** The comment that this one answers. */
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
  /** People who asked to join. */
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
  /** Shown among the featured lists. */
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
  /** What a recommendation said. */
  quote: string | null;
  place: { kind: NotificationPlace; id: number | null; title: string | null };
  isUnread: boolean;
  /** A client has heard of it. It stays unread until the list that holds it has been shown. */
  isKnown?: boolean;
  at: Moment;
};

export const periods = ['week', 'month', 'alltime'] as const;
export type Period = (typeof periods)[number];

/** A place in a chart, best first. Newcomers have no last position. */
export type ChartRow = { id: number; lastPosition: number | null };

export type Charts = {
  shows: Record<Period, ChartRow[]>;
  episodes: Record<Period, ChartRow[]>;
  people: Record<'podcaster' | 'listener' | 'reviewer', ChartRow[]>;
};

/** A show that the public directory lists and the service doesn't know yet. */
export type DirectoryShow = Pick<Show, 'directoryId' | 'title' | 'artist' | 'category' | 'picture'>;

type Session = { personId: number; expiresAt: Moment };

/** A token that Facebook or Twitter has given, as this service plays them. */
export type Grant = {
  kind: 'facebook' | 'twitterRequest' | 'twitter';
  token: string;
  secret: string;
  /** These two are for a token that is still to be exchanged. */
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
  /** By access token. */
  sessions: Map<string, Session>;
  /** By token. */
  grants: Map<string, Grant>;
  /** Uploaded files by their path below the picture store. */
  files: Map<string, StoredFile>;
  /** The last number given to a record made after the start. */
  lastId: number;
};
