/** What a link that invites to a group shows of it. */
export interface InvitationGroup {
  group_id: number;
  name?: string;
  group_photo?: string;
  member_count?: number;
  /** Pictures of some of the members. */
  member_pictures?: string[];
  is_group_private?: boolean;
}

/** What somebody without an account may see of a person. */
export interface SimplifiedUser {
  user_id: number;
  /** The name to show. */
  user_real_name?: string;
  user_image?: string;
}

export interface SuggestedShow {
  podcast_id: number;
  title?: string;
  image?: string;
}

export interface SuggestedGroup {
  group_id: number;
  name?: string;
  group_photo?: string;
}
