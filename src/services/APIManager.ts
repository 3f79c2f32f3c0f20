/**
 * What every screen may ask of the server, beside the "v2/" paths: `import * as APIManager from …`. It
 * only gathers; code below the screens imports the small module that it needs.
 */

export { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/session';
export * from '@/server/commands/account';
export {
  checkUserExists,
  checkUsernameExists,
  createNewUser,
  sendResetPasswordEmail,
  sendWelcomeEmail,
} from '@/server/rest/accounts';
