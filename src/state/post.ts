import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import { requestTypes } from '@/core/store/slice';

/**
 * Sends a POST for a user action and reports any failure. `request` is the prefix of its action
 * types.
 */
export const post = (
  path: string,
  body: object,
  request: string,
  more?: Partial<ServerRequest<unknown, unknown>>,
) =>
  sendServerRequestUtility({
    path,
    body,
    ...requestTypes(request),
    toast: 'all',
    ...more,
  });
