import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import { type ListKey, listRequests } from './discoveryLists';

type Options<Row, Payload> = Partial<ServerRequest<Row[], Payload>>;

/** Fills a list of the `search` slice; a page that has no rows to show says so by itself. */
export const loadList = <Row = unknown, Payload = Row[]>(
  list: ListKey,
  path: string,
  options?: Options<Row, Payload>,
) =>
  sendServerRequestUtility<Row[], Payload>({
    path,
    ...listRequests[list],
    isList: true,
    toast: 'none',
    ...options,
  });
