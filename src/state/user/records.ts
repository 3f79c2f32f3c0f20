import { userTypes } from '@/core/constants/server';
import * as shape from '@/core/records/shapes';

export const tipJar = shape.record({ service_type: shape.text, url: shape.text });
export type TipJar = shape.Read<typeof tipJar>;

const claimedPodcast = shape.record({ podcast_id: shape.number }, { title: shape.text });
export type ClaimedPodcast = shape.Read<typeof claimedPodcast>;

/** What is told of a person wherever there is one. */
const aboutPerson = {
  first_name: shape.text,
  last_name: shape.text,
  username: shape.text,
  user_bio: shape.text,
  /** When missing, `is_podcaster` tells; without that too, a listener. */
  user_type: shape.oneOf(Object.values(userTypes)),
  is_podcaster: shape.flag,
  is_influencer: shape.flag,
};

/** How the signed-in user stands to them. */
const relation = {
  is_private: shape.flag,
  /** The user follows them, or has asked to. */
  is_following: shape.flag,
  is_requesting: shape.flag,
};

/** A profile as the "v2/" paths tell it: of the user, or of somebody else. */
export const userProfile = shape.record(
  {
    user_id: shape.number,
    /** The shows that the user hosts. */
    claimed_podcasts: shape.listOrEmpty(claimedPodcast),
    tip_jars: shape.listOrEmpty(tipJar),
  },
  {
    ...aboutPerson,
    ...relation,
    /** Path or address of the picture. */
    user_image: shape.text,
    user_website: shape.text,
    follower_count: shape.number,
    following_count: shape.number,
    listen_count: shape.number,
    has_tip_jar: shape.flag,
    /** The tip jars have been approved. */
    tips_enabled: shape.flag,
    /** These are in the own profile only. */
    email: shape.text,
    phone_number: shape.text,
    is_indie: shape.flag,
  },
);
export type UserProfile = shape.Read<typeof userProfile>;

export const listedPersonFields = { ...aboutPerson, profile_image: shape.text };
export const userDetailsFields = { ...listedPersonFields, ...relation };

/** What every list tells of a person. */
const listedPerson = shape.record({ user_id: shape.number }, listedPersonFields);
export type ListedPerson = shape.Read<typeof listedPerson>;

/** The same, with how the user stands to them. */
export const userDetails = shape.record({ user_id: shape.number }, userDetailsFields);
export type UserDetails = shape.Read<typeof userDetails>;

/** What the profile editor sends: the form, or an uploaded picture's path without "media/". */
export interface ProfileChanges {
  first_name?: string;
  last_name?: string;
  username?: string;
  website?: string;
  bio?: string;
  email?: string;
  phone_number?: string;
  profile_image_url?: string;
}

/** What every list of people outside this slice is told of a follow. */
export interface FollowUpdate {
  user_profile_id: number;
  is_following: boolean;
  /** Waits for the answer of somebody whose profile is private. */
  is_requesting: boolean;
}
