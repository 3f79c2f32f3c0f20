import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { AutoSizeImage } from '@/ui_kit/images/AutoSizeImage';

interface Props {
  episode?: EpisodeRecord;
  /** The corner radius of the episode's image. */
  borderRadius?: number;
  navigation: NavigationHandle;
}

/** The header of both review steps, showing the episode being reviewed. */
export const EpisodeSummaryHeader = ({ episode, borderRadius, navigation }: Props) => (
  <PageHeader
    headerBgColour={colours.white}
    onBack={() => AppManager.goBackPage(1, navigation)}
    style={styles.bar}
  >
    <View style={styles.summary}>
      <View style={styles.picture}>
        {episode?.image ? (
          <AutoSizeImage source={{ uri: episode.image }} style={{ borderRadius }} width={side} />
        ) : null}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={textStyle('extraLarge-semiBold-headingBlack')}>
          {episode?.podcast_data?.title}
        </Text>
        <Text numberOfLines={3} style={textStyle('large-regular-darkGrey')}>
          {episode?.title}
        </Text>
        <Text style={textStyle('medium-regular-darkIconGrey')}>
          {`${Math.round((episode?.audio_length ?? 0) / 60)}m`}
        </Text>
      </View>
    </View>
  </PageHeader>
);

const side = 100;

const styles = StyleSheet.create({
  bar: { marginTop: CorValues.padding },
  // The negative margin extends the summary over the header's empty right side, up to the page
  // margin.
  summary: { flexDirection: 'row', gap: 12, marginRight: -24 },
  picture: { minHeight: side, width: side },
  texts: { flex: 1, gap: 4 },
});
