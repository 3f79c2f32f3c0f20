import { SUBSCRIBED_PODCASTS_IDS_RESPONSE } from '@/core/constants/server';
import { type Fields, nestedRecords } from '@/core/records/nested';
import { flag, isRecord, listOrEmpty, number, partial } from '@/core/records/shapes';
import { restResponses, socketResponses } from '@/core/requests/responseWatchers';
import { dispatch } from '@/core/store';
import { idTypePair } from '@/server/caches/entityRecords';
import { type LibraryMark, type LibraryMarkState, libraryMarksChanged } from './libraryReducer';

/** Returns one mark, or none if the id or the boolean is missing. */
function markFrom(
  type: LibraryMark['type'],
  givenID: unknown,
  givenFlag: unknown,
): LibraryMarkState[] {
  const [id, isSet] = [number(givenID), flag(givenFlag)];
  return id === undefined || isSet === undefined ? [] : [{ type, id, isSet }];
}

/**
 * A playlist may also have an episode id, and an episode a show id, so the order of checks matters.
 */
function marksInRecord(record: Fields): LibraryMarkState[] {
  const { playlist_id, episode_id, podcast_id, is_bookmarked, is_subscribed } = record;
  if ('playlist_id' in record) return markFrom('playlist', playlist_id, is_bookmarked);
  if ('episode_id' in record) return markFrom('episode', episode_id, is_bookmarked);
  return [
    ...markFrom('podcast', podcast_id, is_bookmarked),
    ...markFrom('subscription', podcast_id, is_subscribed),
  ];
}

const marksInBody = (body: unknown) => nestedRecords(body).flatMap(marksInRecord);

const records = (given: unknown): Fields[] => listOrEmpty(partial({}))(given);

function marksInPost({ content_type, bookmark_data, ...ids }: Fields): LibraryMarkState[] {
  const item = idTypePair({ type: content_type, id: ids[String(content_type)] });
  return item && isRecord(bookmark_data)
    ? markFrom(item.type, item.id, bookmark_data.bookmarked)
    : [];
}

/** Websocket records have no type field: the message field that holds them gives their type. */
function marksInMessage(message: unknown): LibraryMarkState[] {
  if (!isRecord(message)) return [];
  const isOfSubscriptions = message.message_id === SUBSCRIBED_PODCASTS_IDS_RESPONSE;
  return [
    records(message.episodes).map(({ id, bookmarked }) => markFrom('episode', id, bookmarked)),
    records(message.playlists).map(({ id, bookmarked }) => markFrom('playlist', id, bookmarked)),
    records(message.podcasts).map(({ id, bookmarked }) => markFrom('podcast', id, bookmarked)),
    records(message.podcasts).map(({ id, subscribed }) => markFrom('subscription', id, subscribed)),
    records(message.feed_items).map(marksInPost),
    listOrEmpty(idTypePair)(message.bookmarks).map(({ type, id }) => markFrom(type, id, true)),
    listOrEmpty(number)(isOfSubscriptions && message.podcast_ids).map((id) =>
      markFrom('subscription', id, true),
    ),
  ].flat(2);
}

const learning = (marksIn: (body: unknown) => LibraryMarkState[]) => () => (body: unknown) => {
  const marks = marksIn(body);
  if (marks.length > 0) dispatch(libraryMarksChanged(marks));
};

/** Keeps the `library` slice in sync with all REST and websocket responses while the app runs. */
export function watchLibrary(): void {
  restResponses.watch(learning(marksInBody));
  socketResponses.watch(learning(marksInMessage));
}
