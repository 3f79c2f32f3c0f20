import type { LinkParameters } from './types';

const shareFields = ['share_type', 'link_type', '~feature'];

/** Android tells the whole app where a sign-in elsewhere has led. That holds a token: nobody keeps it. */
const endOfSignIn = /^\w+:\/\/authorize\b/;

function readId(text: string | undefined): string | number | undefined {
  if (text === undefined || !/^\d+$/.test(text)) return text;
  const id = Number(text);
  return Number.isSafeInteger(id) ? id : text;
}

/**
 * The parameters of an opened address; null when it carries none.
 * An app link that isn't one of the service's share links comes whole, as `+non_branch_link`.
 */
export function readLink(address: string): LinkParameters | null {
  if (endOfSignIn.test(address)) return null;
  const [beforeQuery = '', query = ''] = address.split('#', 1)[0]?.split(/\?(.*)/s) ?? [];
  const isWebPage = /^https?:/i.test(address);
  // An import link holds another address, and a query after that one is not ours.
  const holdsAddress = beforeQuery.split('://').length > 2;
  const fields: Record<string, string> = Object.fromEntries(new URLSearchParams(query));
  const isShareLink = !holdsAddress && shareFields.some((name) => fields[name]);
  if (!isShareLink) return isWebPage ? null : { '+non_branch_link': address };

  const { share_item_id, ...params } = fields;
  const id = readId(share_item_id);
  if (id === undefined || !params.share_type) return params;
  return { ...params, custom_object: { share_type: params.share_type, share_item_id: id } };
}
