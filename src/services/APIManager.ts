/**
 * What every screen may ask of the server, beside the "v2/" paths: `import * as APIManager from …`. It
 * only gathers; code below the screens imports the small module that it needs.
 */

export { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/session';
export * from '@/server/commands/account';
export * from '@/server/commands/blocks';
export * from '@/server/commands/comments';
export * from '@/server/commands/discussions';
export * from '@/server/commands/feed';
export * from '@/server/commands/friendFinding';
export * from '@/server/commands/friendsListened';
export * from '@/server/commands/notifications';
export * from '@/server/commands/people';
export * from '@/server/commands/posts';
export * from '@/server/commands/recommendations';
export * from '@/server/commands/suggestions';
export * from '@/server/commands/topOfFeed';
export { getFollowersInContacts } from '@/server/contacts/matching';
export {
  checkUserExists,
  checkUsernameExists,
  createNewUser,
  sendResetPasswordEmail,
  sendWelcomeEmail,
} from '@/server/rest/accounts';
