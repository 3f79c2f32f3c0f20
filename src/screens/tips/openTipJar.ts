import { links } from '@/platform/links';
import * as AppManager from '@/services/AppManager';

/** With a dot, what stands before a colon is a host and its port. */
const scheme = /^[a-z][a-z\d+-]*:/i;

/** The link is somebody else's text: it leads to a web page, or nowhere. */
function webAddressOf(link: string): string | undefined {
  // Android knows a scheme in small letters only.
  const address = scheme.test(link)
    ? link.replace(scheme, (name) => name.toLowerCase())
    : `https://${link}`;
  return /^https?:\/\/[^\s/]/.test(address) ? address : undefined;
}

export function openTipJar(url: string): void {
  const address = webAddressOf(url.trim());
  if (address) links.open(address).catch(sayUnopened);
  else sayUnopened();
}

const sayUnopened = () => AppManager.showAlert('This link could not be opened.');
