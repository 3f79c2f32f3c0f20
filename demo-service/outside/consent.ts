import { answer, type Response } from './external.ts';

/**
 * Whether an OAuth redirect URL is the app's: its URL scheme on a phone, localhost in a browser.
 */
export const isAppRedirect = (address: string) =>
  /^((sonavera|fb\d+):\/\/authorize|http:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?\/authorize\.html)$/.test(
    address,
  );

const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A social network's OAuth consent page, with an "Allow" and a "Cancel" link. */
export const consentPage = (network: string, allow: string, cancel: string): Response =>
  answer(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${network} (demo)</title>
<style>
  body { font: 16px/1.5 system-ui, sans-serif; color: #222; margin: 15vh auto 0; max-width: 320px; padding: 0 24px; text-align: center }
  h1 { font-size: 22px; line-height: 1.3 }
  a { border: 1px solid #222; border-radius: 24px; color: inherit; display: block; font-weight: 600; margin-top: 12px; padding: 11px; text-decoration: none }
  a:first-of-type { background: #222; color: #fff; margin-top: 28px }
</style>
<h1>May Sonavera see your friends on ${network}?</h1>
<p>The demo service plays ${network} here. No real account is asked.</p>
<a href="${escaped(allow)}">Allow</a>
<a href="${escaped(cancel)}">Cancel</a>`,
  );
