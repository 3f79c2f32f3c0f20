import { printLog } from '@/core/logging';
import { notNull } from '@/core/records';
import { type Answer, fetchJSON } from '@/core/requests/fetchJSON';
import { settings } from '@/core/settings';

/** A field without a value isn't sent. */
type FormFields = Record<string, string | number | Blob | undefined>;

export interface FormRequest {
  /** Below the service's address, with its query. */
  path: string;
  method?: 'POST' | 'GET';
  fields?: FormFields;
  /** Says who asks; without it the request carries no headers of its own. */
  token?: string;
}

function toForm(fields: FormFields): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value instanceof Blob) form.append(name, value, name);
    else if (notNull(value)) form.append(name, String(value));
  }
  return form;
}

/** Logs a failure, less the queries of addresses in it: they carry secrets. */
export function apiCallFailedError(failure: unknown): void {
  printLog(`Server error: ${String(failure).replace(/\?\S*/g, '')}`);
}

/**
 * Sends one request to the older paths, the ones without "v2/", and gives the answer whatever its
 * status; null when there is none. It knows nothing of sessions: `connectToAPI` does.
 */
export async function sendForm({
  path,
  method = 'POST',
  fields,
  token,
}: FormRequest): Promise<Answer | null> {
  try {
    const answer = await fetchJSON(settings.apiLink + path, {
      method,
      headers: token ? { Authorization: `Bearer ${token}`, Connection: 'close' } : undefined,
      body: fields && toForm(fields),
    });
    const outcome = isSuccess(answer) ? 'succeeded' : 'failed';
    printLog(`Server request ${path.split('?')[0]}, ${method} ${outcome}`);
    return answer;
  } catch (failure) {
    apiCallFailedError(failure);
    return null;
  }
}

export const isSuccess = ({ status }: Answer): boolean => status >= 200 && status < 300;
