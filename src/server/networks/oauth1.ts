import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';

/** OAuth 1.0a request signing (RFC 5849). */

interface Request {
  method: string;
  /** The URL, whose query is signed too. */
  url: string;
  /** The parameters that begin with "oauth_". */
  fields: Record<string, string>;
  clientSecret: string;
  tokenSecret?: string;
}

/** Stricter than `encodeURIComponent`: only letters, digits and "-._~" stay unescaped. */
const encode = (text: string) =>
  encodeURIComponent(text).replace(
    /[!'()*]/g,
    (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  );

function signatureOf({ method, url, fields, clientSecret, tokenSecret = '' }: Request): string {
  const { origin, pathname, searchParams } = new URL(url);
  const parameters = [...searchParams, ...Object.entries(fields)]
    // A space sorts before every encoded character, so this sorts by name and then by value.
    .map((pair) => pair.map(encode).join(' '))
    .sort()
    .map((pair) => pair.replace(' ', '='))
    .join('&');
  const signed = [method, origin + pathname, parameters].map(encode).join('&');
  const key = `${encode(clientSecret)}&${encode(tokenSecret)}`;
  return btoa(String.fromCharCode(...hmac(sha1, utf8ToBytes(key), utf8ToBytes(signed))));
}

/** The value of the request's "Authorization" header. */
export function authorizationOf(request: Request): string {
  const fields = { ...request.fields, oauth_signature_method: 'HMAC-SHA1' };
  const all = { ...fields, oauth_signature: signatureOf({ ...request, fields }) };
  const pairs = Object.entries(all).map(([name, value]) => `${name}="${encode(value)}"`);
  return `OAuth ${pairs.join(', ')}`;
}
