import type { IncomingMessage } from 'node:http';
import { isRecord, Refusal } from '../answers/call.ts';

const longestBody = 32 * 1024 * 1024;

/**
 * The body as its type says: a form as a record, JSON as it is, null when there is none. One that can't be
 * taken comes with the reason.
 */
export async function readBody(
  request: IncomingMessage,
): Promise<{ body: unknown; refusal?: Refusal }> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request) {
    length += chunk.length;
    // The rest is still read, since clients don't look for an answer before they have sent it all.
    if (length <= longestBody) chunks.push(chunk);
  }
  if (length > longestBody) return { body: null, refusal: new Refusal('This is too much.', 413) };
  if (length === 0) return { body: null };
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  try {
    if (!/form/.test(type)) return { body: JSON.parse(bytes.toString()) };
    const form = await new Response(bytes, { headers: { 'content-type': type } }).formData();
    // React Native's types, which hold for the whole project, hide that a form can be iterated.
    return { body: Object.fromEntries(form as unknown as Iterable<[string, unknown]>) };
  } catch {
    return { body: bytes.toString(), refusal: new Refusal('The body can’t be read.', 400) };
  }
}

/** The body for the log, in which files are only described. */
export function describe(body: unknown): unknown {
  if (!isRecord(body)) return body;
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [
      name,
      value instanceof File ? { name: value.name, type: value.type, size: value.size } : value,
    ]),
  );
}
