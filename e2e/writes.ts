import type { Change } from './changeKinds';
import { changes } from './changes';
import type { LogEntry } from './demoService';

/**
 * Writes that have no row in `changes.ts`: the app sends them by itself, or nothing else can be
 * wished for after them.
 */
const others = [
  // What the app reports by itself
  'add_new_podcasts_to_database',
  'episode/set-listen-progress',
  'extend-access-token',
  'notifications/notify-others-user-i-joined-sonavera',
  'notifications/set-notifications-read',
  'register-push-device-id',
  'reset_badge_count',
  'save_social_id_for_platform',
  'send-welcome-email',
  'share/deep-link-action',
  'share/generic',
  'share/instagram',
  'update_last_unread_notification_id',
  'user/toggle-has-rated',
  // The beginning and the end of an account or a session
  'create-new-user',
  'delete-access-token',
  'groups/join-multiple-groups',
  'o/token',
  'reset-password',
  'user/delete-my-account',
  'user/follow-multiple-users',
  'user/select-user-interests',
  // Switches that only phones show, and that work like "play the next episode"
  'user/alter-notification-settings',
  // What the service keeps nothing of, and an import that starts by itself
  'report_content_with_id_and_type',
  'add_subscription_with_itunes_id',
];

const readingCommand = /^(get|search|check|join|set_tracking)_/;
/** These, and what the simulated social networks are asked. */
const readingPost =
  /^(facebook|twitter)\/|(^|\/)(get|search|check)-|(details-multiple|my-related-users)$/;
/** Some paths write although their method is GET. */
const writingGet = /^\/v2\/.*\/(delete|remove|set|toggle)-/;

function writeIn({ kind, method, path = '', message }: LogEntry): string[] {
  if (kind === 'frame') {
    const { command = '' } = message ?? {};
    return readingCommand.test(command) ? [] : [command];
  }
  const name = path.replace(/^\/(v2\/)?|\/?(\?.*)?$/g, '');
  const isGet = method === 'GET' || method === 'HEAD';
  const isWrite = isGet ? writingGet.test(path) : !readingPost.test(name);
  return isWrite ? [name] : [];
}

/** The logged writes that `changes.ts` has to get a row for. */
export function unknownWrites(log: LogEntry[]): string[] {
  const known = Object.values<Change>(changes).flatMap(({ sends }) => [
    ...sends(false),
    ...sends(true),
  ]);
  const found = new Set(log.flatMap(writeIn));
  return [...found].filter((name) => !known.includes(name) && !others.includes(name));
}
