import { APIMethod } from '@/core/constants/server';
import { requestTypes } from '@/core/requests/requestTypes';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';

/** A plain POST of what the user has asked for; `request` is the name that its three types begin with. */
export const post = (
  path: string,
  body: object,
  request: string,
  more?: Partial<ServerRequest<unknown, unknown>>,
) =>
  sendServerRequestUtility({
    path,
    method: APIMethod.POST,
    body,
    ...requestTypes(request),
    toast: 'all',
    ...more,
  });
