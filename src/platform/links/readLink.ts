import type { LinkParameters } from './types';

const shareFields = ['share_type', 'link_type', '~feature'];

/**
 * Android also delivers OAuth redirects as deep links. They contain a token, so they must not be
 * stored.
 */
const oauthRedirect = /^\w+:\/\/authorize\b/;

function readId(text: string | undefined): string | number | undefined {
  if (text === undefined || !/^\d+$/.test(text)) return text;
  const id = Number(text);
  return Number.isSafeInteger(id) ? id : text;
}

/**
 * Parses a deep link; null if it has no parameters. A link with the app's scheme that isn't a share
 * link is returned whole, as `+non_branch_link`.
 */
export function readLink(address: string): LinkParameters | null {
  if (oauthRedirect.test(address)) return null;
  const [beforeQuery = '', query = ''] = address.split('#', 1)[0]?.split(/\?(.*)/s) ?? [];
  const isWebPage = /^https?:/i.test(address);
  // An import link embeds another URL, and the query string then belongs to that URL.
  const embedsURL = beforeQuery.split('://').length > 2;
  const fields: Record<string, string> = Object.fromEntries(new URLSearchParams(query));
  const isShareLink = !embedsURL && shareFields.some((name) => fields[name]);
  if (!isShareLink) return isWebPage ? null : { '+non_branch_link': address };

  const { share_item_id, ...params } = fields;
  const id = readId(share_item_id);
  if (id === undefined || !params.share_type) return params;
  return { ...params, custom_object: { share_type: params.share_type, share_item_id: id } };
}
