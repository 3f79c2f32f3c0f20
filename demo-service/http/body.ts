import type { IncomingMessage } from 'node:http';
import { refuse } from '../answers/call.ts';

const longestBody = 32 * 1024 * 1024;

/** The body as its type says: a form as a record, JSON as it is, null when there is none. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request) {
    length += chunk.length;
    if (length > longestBody) refuse('This is too much.', 413);
    chunks.push(chunk);
  }
  const bytes = Buffer.concat(chunks);
  if (bytes.length === 0) return null;
  const type = request.headers['content-type'] ?? '';
  try {
    if (!/form/.test(type)) return JSON.parse(bytes.toString());
    const form = await new Response(bytes, { headers: { 'content-type': type } }).formData();
    // React Native's types, which hold for the whole project, hide that a form can be iterated.
    return Object.fromEntries(form as unknown as Iterable<[string, unknown]>);
  } catch {
    return refuse('The body can’t be read.', 400);
  }
}

/** The body for the log, in which files are only described. */
export function describe(body: unknown): unknown {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) return body;
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [
      name,
      value instanceof File ? { name: value.name, type: value.type, size: value.size } : value,
    ]),
  );
}
