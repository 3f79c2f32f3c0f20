import { printLog } from '@/core/logging';
import { notNull } from '@/core/records/emptiness';
import { fetchJSON, type RawResponse } from '@/core/requests/fetchJSON';
import { settings } from '@/core/settings';

/** Undefined fields aren't sent. */
type FormFields = Record<string, string | number | Blob | undefined>;

export interface FormRequest {
  /** Relative to the API's base URL, including the query. */
  path: string;
  method?: 'POST' | 'GET';
  fields?: FormFields;
  /** The access token. Without it, the request has no custom headers. */
  token?: string;
  /** How long to wait for the response; a minute by default. */
  timeoutMs?: number;
}

function toForm(fields: FormFields): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value instanceof Blob) form.append(name, value, name);
    else if (notNull(value)) form.append(name, String(value));
  }
  return form;
}

/** Logs a failure without the query strings of any URLs in it, because they contain secrets. */
export function apiCallFailedError(failure: unknown): void {
  printLog(`Server error: ${String(failure).replace(/\?\S*/g, '')}`);
}

/**
 * Sends a request to one of the older REST endpoints (those without "v2/"). Resolves to the
 * response whatever its status, or to null if none arrives. Sessions are left to `connectToAPI`.
 */
export async function sendForm({
  path,
  method = 'POST',
  fields,
  token,
  timeoutMs,
}: FormRequest): Promise<RawResponse | null> {
  try {
    const request = {
      method,
      headers: token ? { Authorization: `Bearer ${token}`, Connection: 'close' } : undefined,
      body: fields && toForm(fields),
    };
    const response = await fetchJSON(settings.apiLink + path, request, { timeoutMs });
    const outcome = isSuccess(response) ? 'succeeded' : 'failed';
    printLog(`Server request ${path.split('?')[0]}, ${method} ${outcome}`);
    return response;
  } catch (failure) {
    apiCallFailedError(failure);
    return null;
  }
}

export const isSuccess = ({ status }: RawResponse): boolean => status >= 200 && status < 300;
