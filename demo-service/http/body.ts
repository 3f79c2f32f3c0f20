import type { IncomingMessage } from 'node:http';
import { isRecord, Refusal } from '../answers/call.ts';

const longestBody = 32 * 1024 * 1024;

/**
 * Parses a request's body as a form or as JSON; null if it is empty. A body that is too large or
 * malformed also returns a `refusal`.
 */
export async function readBody(
  request: IncomingMessage,
): Promise<{ body: unknown; refusal?: Refusal }> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request) {
    length += chunk.length;
    // Drains the rest too, since clients don't read the response until they have sent everything.
    if (length <= longestBody) chunks.push(chunk);
  }
  if (length > longestBody) return { body: null, refusal: new Refusal('This is too much.', 413) };
  if (length === 0) return { body: null };
  const bytes = Buffer.concat(chunks);
  const type = request.headers['content-type'] ?? '';
  try {
    if (!/form/.test(type)) return { body: JSON.parse(bytes.toString()) };
    const form = await new Response(bytes, { headers: { 'content-type': type } }).formData();
    // The project uses React Native's types, in which `FormData` isn't iterable.
    return { body: Object.fromEntries(form as unknown as Iterable<[string, unknown]>) };
  } catch {
    return { body: bytes.toString(), refusal: new Refusal('The body can’t be read.', 400) };
  }
}

/** The body for the log, with each file replaced by its name, type and size. */
export function describe(body: unknown): unknown {
  if (!isRecord(body)) return body;
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [
      name,
      value instanceof File ? { name: value.name, type: value.type, size: value.size } : value,
    ]),
  );
}
