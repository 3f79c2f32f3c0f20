import { userTypes } from '@/core/constants/server';
import * as shape from '@/core/records/shapes';

export const tipJar = shape.record({ service_type: shape.text, url: shape.text });
export type TipJar = shape.Read<typeof tipJar>;

const claimedPodcast = shape.record({ podcast_id: shape.number }, { title: shape.text });
export type ClaimedPodcast = shape.Read<typeof claimedPodcast>;

/** The fields that every record of a person has. */
const aboutPerson = {
  first_name: shape.text,
  last_name: shape.text,
  username: shape.text,
  user_bio: shape.text,
  /** If missing, `is_podcaster` decides. If both are missing, the person is a listener. */
  user_type: shape.oneOf(Object.values(userTypes)),
  is_podcaster: shape.flag,
  is_influencer: shape.flag,
};

/** The signed-in user's relation to the person. */
const relation = {
  is_private: shape.flag,
  /** The user follows the person, or (`is_requesting`) has requested to. */
  is_following: shape.flag,
  is_requesting: shape.flag,
};

/** A profile from the "v2/" API: the user's own or another user's. */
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
    /** The path or URL of the profile picture. */
    user_image: shape.text,
    user_website: shape.text,
    follower_count: shape.number,
    following_count: shape.number,
    listen_count: shape.number,
    has_tip_jar: shape.flag,
    /** The tip jars have been approved. */
    tips_enabled: shape.flag,
    /** This and the following fields are only in the user's own profile. */
    email: shape.text,
    phone_number: shape.digits,
    is_indie: shape.flag,
  },
);
export type UserProfile = shape.Read<typeof userProfile>;

export const listedPersonFields = { ...aboutPerson, profile_image: shape.text };
export const userDetailsFields = { ...listedPersonFields, ...relation };

/** A person as every list response has them. */
const listedPerson = shape.record({ user_id: shape.number }, listedPersonFields);
export type ListedPerson = shape.Read<typeof listedPerson>;

/** A listed person, plus the signed-in user's relation to them. */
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

/** The user has followed or unfollowed somebody, and the server has accepted it. */
export interface FollowAnnouncement {
  userID: number;
  followStatus: boolean;
  /** A follow request to a private profile is pending. */
  requestedStatus: boolean;
}
