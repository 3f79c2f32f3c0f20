import { supportChat } from '@/platform/supportChat';
import { showDefaultError } from '../dialogs/alerts';
import { settings } from '../settings';

/** Opens the messenger of the support chat, or says that it can't. */
export function openSupportChat(): void {
  supportChat.open(settings.supportEmail).catch(() => showDefaultError());
}
