import { SUBSCRIBED_PODCASTS_IDS_RESPONSE } from '@/core/constants/server';
import { type Fields, nestedRecords } from '@/core/records/nested';
import { flag, isRecord, listOrEmpty, number, partial } from '@/core/records/shapes';
import { restResponses, socketResponses } from '@/core/requests/responseWatchers';
import { dispatch } from '@/core/store';
import { idTypePair } from '@/server/caches/entityRecords';
import { changedFromNowOn } from './changeMark';
import { type LibraryMark, libraryMarksChanged, type MarkState } from './libraryReducer';

/** Returns one mark, or none if the id or the boolean is missing. */
function told(type: LibraryMark['type'], givenID: unknown, givenFlag: unknown): MarkState[] {
  const [id, isSet] = [number(givenID), flag(givenFlag)];
  return id === undefined || isSet === undefined ? [] : [{ type, id, isSet }];
}

/**
 * A playlist may also have an episode id, and an episode a show id, so the order of checks matters.
 */
function marksInRecord(record: Fields): MarkState[] {
  const { playlist_id, episode_id, podcast_id, is_bookmarked, is_subscribed } = record;
  if ('playlist_id' in record) return told('playlist', playlist_id, is_bookmarked);
  if ('episode_id' in record) return told('episode', episode_id, is_bookmarked);
  return [
    ...told('podcast', podcast_id, is_bookmarked),
    ...told('subscription', podcast_id, is_subscribed),
  ];
}

const marksInBody = (body: unknown) => nestedRecords(body).flatMap(marksInRecord);

const records = (given: unknown): Fields[] => listOrEmpty(partial({}))(given);

function marksInPost({ content_type, bookmark_data, ...ids }: Fields): MarkState[] {
  const item = idTypePair({ type: content_type, id: ids[String(content_type)] });
  return item && isRecord(bookmark_data) ? told(item.type, item.id, bookmark_data.bookmarked) : [];
}

/** Websocket records have no type field: the message field that holds them gives their type. */
function marksInMessage(message: unknown): MarkState[] {
  if (!isRecord(message)) return [];
  const isOfSubscriptions = message.message_id === SUBSCRIBED_PODCASTS_IDS_RESPONSE;
  return [
    records(message.episodes).map(({ id, bookmarked }) => told('episode', id, bookmarked)),
    records(message.playlists).map(({ id, bookmarked }) => told('playlist', id, bookmarked)),
    records(message.podcasts).map(({ id, bookmarked }) => told('podcast', id, bookmarked)),
    records(message.podcasts).map(({ id, subscribed }) => told('subscription', id, subscribed)),
    records(message.feed_items).map(marksInPost),
    listOrEmpty(idTypePair)(message.bookmarks).map(({ type, id }) => told(type, id, true)),
    listOrEmpty(number)(isOfSubscriptions && message.podcast_ids).map((id) =>
      told('subscription', id, true),
    ),
  ].flat(2);
}

/**
 * Skips the marks that the user has changed since the request was sent: the response may predate
 * that.
 */
const learning = (marksIn: (body: unknown) => MarkState[]) => () => {
  const isOutdated = changedFromNowOn();
  return (body: unknown) => {
    const marks = marksIn(body).filter((mark) => !isOutdated(mark));
    if (marks.length > 0) dispatch(libraryMarksChanged(marks));
  };
};

const learnFromREST = learning(marksInBody);
const learnFromSocket = learning(marksInMessage);

/** Keeps the `library` slice in sync with all REST and websocket responses while the app runs. */
export function watchLibrary(): void {
  restResponses.watch(learnFromREST);
  socketResponses.watch(learnFromSocket);
}
