import { links } from '@/platform/links';
import * as AppManager from '@/services/AppManager';

/** Excludes dots, so that the host in "example.com:8080" isn't mistaken for a scheme. */
const scheme = /^[a-z][a-z\d+-]*:/i;

/** The link is untrusted input from another user, so only http and https URLs are allowed. */
function webURLOf(link: string): string | undefined {
  // Android recognises a scheme only in lower case.
  const address = scheme.test(link)
    ? link.replace(scheme, (name) => name.toLowerCase())
    : `https://${link}`;
  return /^https?:\/\/[^\s/]/.test(address) ? address : undefined;
}

export function openTipJar(url: string): void {
  const address = webURLOf(url.trim());
  if (address) links.open(address).catch(alertOpenFailed);
  else alertOpenFailed();
}

const alertOpenFailed = () => AppManager.showAlert('This link could not be opened.');
