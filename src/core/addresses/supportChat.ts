import { supportChat } from '@/platform/supportChat';
import { showDefaultError } from '../dialogs/alerts';
import { settings } from '../settings';

/** Opens the support chat, or shows an error if that fails. */
export function openSupportChat(): void {
  supportChat.open(settings.supportEmail).catch(() => showDefaultError());
}
