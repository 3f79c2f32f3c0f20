/*
 * Shows lists and buttons while they load, fail, grow or send, without a server. Some entries
 * freeze a list in one state through a made-up status. Others run the real hooks against promises
 * that settle after 600 milliseconds, so their states follow one another as they would in use.
 * People supplies the defaults of each list and lets an entry override them.
 */
import { type ComponentProps, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import type { ListHandle } from '@/ui_kit/lists/LoadMoreList';
import { RowPlaceholders, TilePlaceholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import type { LoadState, LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { CoverTile } from '@/ui_kit/tiles/CoverTile';
import type { Look } from './Look';
import { pictures } from './sampleImages';

const styles = StyleSheet.create({
  screen: { height: 340 },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    marginVertical: 8,
  },
  padded: { gap: 12, padding: 16 },
  tile: { alignSelf: 'center' },
});

/**
 * Counts from one: upTo(3) gives 1, 2, 3, and upTo(0) gives an empty array.
 */
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);
/**
 * The remainder makes the pictures repeat, so any whole id from zero up finds one. The fallback
 * satisfies the type, as an indexed read may be undefined.
 */
const pictureOf = (id: number) => pictures[id % pictures.length] ?? '';
/**
 * The third argument of setTimeout is handed to resolve. The promise never rejects, so a refusal
 * has to be a resolved value with ok set to false. The comma in the type parameter keeps TSX from
 * reading it as a tag.
 */
const delayed = <Result,>(result: Result) =>
  new Promise<Result>((resolve) => setTimeout(resolve, 600, result));

const person = (id: number) => (
  <View style={styles.row}>
    <ProfilePicture size={50} source={{ uri: pictureOf(id) }} />
    <Text style={textStyle('regular-bold-headingBlack')}>Listener {id}</Text>
  </View>
);

const tile = (id: number) => (
  <CoverTile
    coverImage={pictureOf(id)}
    itemID={id}
    itemPressed={() => {}}
    mainTitle={`Show ${id}`}
    style={styles.tile}
  />
);

type ListProps = ComponentProps<typeof RowList<number>>;

/**
 * The spread comes last, so a caller can replace any default, such as placeholder or renderRow.
 * The ids are their own keys and therefore have to be unique within rows.
 */
const People = (props: Pick<ListProps, 'loadStatus' | 'rows'> & Partial<ListProps>) => (
  <View style={styles.screen}>
    <RowList
      empty={
        <EmptyState big heading="No followers yet" subTitle="Sonavera is better with friends" />
      }
      failure="The followers could not be loaded."
      keyOf={(id) => id}
      placeholder={<RowPlaceholders isRound />}
      renderRow={person}
      {...props}
    />
  </View>
);

/**
 * The state never moves on, which keeps an entry still for as long as it is looked at.
 */
const statusOf = (state: LoadState, reason?: string): LoadStatus => ({
  state,
  reason,
  tryAgain() {},
});

/** A paginated list of 24 rows, whose fourth request fails. */
function Growing({ step, ...look }: { step: number } & Partial<ListProps>) {
  // A ref, because counting a request must not cause a render. It lives as long as the component,
  // so mounting it again starts from zero.
  const requestCount = useRef(0);
  const handle = useRef<ListHandle>(null);
  const list = useGrowingList({
    of: null,
    step,
    // The count is a total and not a page: the answer holds all rows from the first. With a count
    // of 6 it is 1 to 6 and last_page is false; with 30 it is cut to 1 to 24 and last_page is
    // true.
    ask: (count) => {
      requestCount.current += 1;
      const body = { ids: upTo(Math.min(count, 24)), last_page: count >= 24 };
      // Only request number four fails, whatever its count. Refreshes and retries are counted too,
      // so a retry straight after the failure is the fifth request and succeeds.
      return delayed(requestCount.current === 4 ? { ok: false } : { ok: true, body });
    },
    rowsOf: ({ ids }: { ids: number[] }) => ids,
  });
  // The optional call does nothing while the list has not yet set its handle.
  const toTheTop = (
    <PressArea onPress={() => handle.current?.scrollTo(0)} style={styles.padded}>
      <Text style={textStyle('large-semiBold-linkBlue')}>To the top</Text>
    </PressArea>
  );
  // The footer appears only when there is no loadMore. The ref reaches RowList through the spread
  // in People, and look comes last so that an entry can set columns, tiles or placeholders.
  return (
    <People
      loadStatus={list}
      footer={list.loadMore ? undefined : toTheTop}
      onRefresh={list.refresh}
      ref={handle}
      rows={list.rows}
      {...look}
    />
  );
}

function Sending({ ok, title }: { ok: boolean; title: string }) {
  const { isSending, send } = useSending();
  // The work is passed as a function, so the wait begins when send calls it and not when the
  // button renders.
  const press = () => send(() => delayed(ok ? { ok } : { ok, message: 'Not today.' }));
  return <ContinueButton buttonText={title} canContinue loading={isSending} onNext={press} />;
}

/**
 * Writes the term under the field, so that what is typed can be compared with what the hook
 * reports as settled.
 */
function Searching() {
  const search = useSearchText();
  return (
    <View style={styles.padded}>
      <SearchField placeholder="Search friends" search={search} />
      <Text style={textStyle('regular-regular-black')}>Settled term: {search.term}</Text>
    </View>
  );
}

export const loading: Look[] = [
  { name: 'RowList: under way', look: <People loadStatus={statusOf('loading')} rows={[]} /> },
  { name: 'RowList: failed', look: <People loadStatus={statusOf('failed')} rows={[]} /> },
  { name: 'RowList: empty', look: <People loadStatus={statusOf('ready')} rows={[]} /> },
  {
    name: 'RowList: the next page under way',
    look: <People loadStatus={statusOf('loadingMore')} rows={upTo(2)} />,
  },
  {
    name: 'RowList: the next page refused',
    look: <People loadStatus={statusOf('loadMoreFailed', 'Not today.')} rows={upTo(2)} />,
  },
  {
    name: 'RowList: growing by two',
    look: <Growing morePlaceholder={<RowPlaceholders isRound count={1} />} step={2} />,
  },
  {
    name: 'RowList: three columns',
    look: <Growing columns={3} placeholder={<TilePlaceholders />} renderRow={tile} step={6} />,
  },
  {
    name: 'Placeholders: people, covers, a chart',
    look: (
      <>
        <RowPlaceholders isRound count={2} />
        <RowPlaceholders count={2} />
        <RowPlaceholders count={2} hasMark size={72} />
      </>
    ),
  },
  {
    name: 'Pending: under way, failed',
    look: (
      <>
        <Pending loadStatus={statusOf('loading')} failure="" />
        <Pending loadStatus={statusOf('failed')} failure="This group could not be loaded." />
      </>
    ),
  },
  {
    name: 'A press that sends',
    look: (
      <View style={styles.padded}>
        <Sending ok title="Will arrive" />
        <Sending ok={false} title="Will be refused" />
      </View>
    ),
  },
  { name: 'SearchField with its settled term', look: <Searching /> },
];
