import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { getEpisodeInfo } from '@/state/catalogue/EpisodeActionCreators';
import { getPodcastInfoForShare } from '@/state/catalogue/PodcastActionCreators';
import { episodeSlot, showPreviewSlot } from '@/state/slots';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useRecord } from '@/ui_kit/loading/useRecord';
import { useSlot } from '@/ui_kit/loading/useSlot';
import { Cover } from '@/ui_kit/tiles/Cover';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

interface Props {
  item: IdTypePair | undefined;
  /** The image's width and height in points. */
  size?: number;
}

/** The episode, show or list that is being written about. */
export function ItemPreview({ item, size = 64 }: Props) {
  if (!item) return <Box picture={<Artwork size={size} />} />;
  const Preview = previews[item.type];
  return <Preview id={item.id} size={size} />;
}

interface PreviewProps {
  id: number;
  size: number;
}

function EpisodePreview({ id, size }: PreviewProps) {
  const { record, ...loadStatus } = useSlot({
    slot: episodeSlot,
    id,
    idIn: ({ episodes }) => episodes.currentEpisodeInfo?.episode_id,
    recordIn: ({ episodes }) => episodes.currentEpisodeInfo,
    load: () => dispatch(getEpisodeInfo(id)),
  });
  if (!record) return <PendingPreview loadStatus={loadStatus} kind="episode" size={size} />;
  const picture = <Artwork size={size} uri={record.image} />;
  return <Box below={record.parent_podcast_title} picture={picture} title={record.title} />;
}

function ShowPreview({ id, size }: PreviewProps) {
  const { record, ...loadStatus } = useSlot({
    slot: showPreviewSlot,
    id,
    idIn: ({ podcasts }) => podcasts.podcastDetailsForShare?.podcast_id,
    recordIn: ({ podcasts }) => podcasts.podcastDetailsForShare,
    load: () => dispatch(getPodcastInfoForShare(id, String(id))),
  });
  if (!record) return <PendingPreview loadStatus={loadStatus} kind="show" size={size} />;
  const picture = <Artwork size={size} uri={record.image} />;
  return <Box below={record.artist} picture={picture} title={record.title} />;
}

function ListPreview({ id, size }: PreviewProps) {
  const { record, ...loadStatus } = useRecord('playlistsDataCache', id);
  if (!record) return <PendingPreview loadStatus={loadStatus} kind="list" size={size} />;
  const picture = (
    <ListImageMosaic imageArray={record.image_array} imageHeight={size} imageWidth={size} />
  );
  return <Box below={record.description} picture={picture} title={record.title} />;
}

const previews = { episode: EpisodePreview, podcast: ShowPreview, playlist: ListPreview };

const Artwork = ({ uri = '', size }: { uri?: string; size: number }) => (
  <Cover borderRadius={CorValues.borderRadius} resizeMode="cover" size={size} uri={uri} />
);

const Box = ({ picture, title, below }: { picture: ReactNode; title?: string; below?: string }) => (
  <View style={[styles.box, styles.item]}>
    {picture}
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      {below ? (
        <Text numberOfLines={1} style={textStyle('medium-regular-darkTextGrey')}>
          {below}
        </Text>
      ) : null}
    </View>
  </View>
);

/** Has the height of the loaded preview, so that the input below doesn't shift. */
const PendingPreview = ({
  loadStatus,
  kind,
  size,
}: {
  loadStatus: LoadStatus;
  kind: string;
  size: number;
}) => (
  <View style={[styles.box, { minHeight: size + 2 * (room + 1) }]}>
    <Pending loadStatus={loadStatus} failure={`This ${kind} could not be loaded.`} />
  </View>
);

const room = 12;

const styles = StyleSheet.create({
  box: { borderColor: colours.sectionBorderColor, borderRadius: 8, borderWidth: 1 },
  item: { alignItems: 'center', flexDirection: 'row', gap: room, padding: room },
  texts: { flex: 1, gap: 2 },
  title: { ...textStyle('large-bold-headingBlack'), lineHeight: 20 },
});
