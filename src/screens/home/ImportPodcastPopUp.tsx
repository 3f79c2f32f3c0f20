import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getState } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, type TextStyleKey, textStyle } from '@/core/theme';
import type { ImportPodcastInfo } from '@/server/commands/shows';
import { protect } from '@/server/protections';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { AppImage } from '@/ui_kit/images/AppImage';
import { useCoverTabs } from './coverTabs';

interface Props {
  info: ImportPodcastInfo;
  /** Called by every button of the pop-up. */
  onClose: () => void;
}

/**
 * Shows the show or episode of a podcast directory link, with buttons to subscribe or add it to the
 * feed.
 */
export function ImportPodcastPopUp({ info: { podcast, epsiode: episode }, onClose }: Props) {
  const { send } = useSending();
  useCoverTabs();
  const picture = (episode ?? podcast).image;

  const addToFeed = (episodeID: number) => {
    const isHidden = getState().userProfileData?.auto_hide ?? false;
    onClose();
    const add = () => APIManager.addListenToFeed(episodeID, null, isHidden);
    const hide = () => protect({ kind: 'posts about episode', id: episodeID }, true, add);
    send(isHidden ? hide : add, {
      failure: 'The episode could not be added to your feed.',
    });
  };
  const subscribe = () => {
    onClose();
    APIManager.addRemoveSubscriptionWithPodcastID(podcast.id, !podcast.subscribed);
  };

  return (
    <View style={styles.shade}>
      <View aria-label="Import" role="dialog" style={styles.card}>
        {picture && podcast.title ? (
          <>
            <Summary episode={episode?.title} picture={picture} show={podcast.title} />
            {episode && (
              <Choice
                onPress={
                  episode.existing_item === undefined ? () => addToFeed(episode.id) : undefined
                }
                title="Add to feed"
              />
            )}
            <Choice onPress={subscribe} title={podcast.subscribed ? 'Unsubscribe' : 'Subscribe'} />
          </>
        ) : (
          <ActivityIndicator color={colours.darkGrey} size="small" style={styles.waiting} />
        )}
        <Choice look="large-bold-errorRed" onPress={onClose} title="Cancel" />
      </View>
    </View>
  );
}

function Summary({ picture, show, episode }: { picture: string; show: string; episode?: string }) {
  const [loaded, setLoaded] = useState<string>();
  return (
    <View style={styles.summary}>
      <View style={styles.cover}>
        {loaded !== picture && <ActivityIndicator color={colours.white} size="small" />}
        <AppImage
          onMeasured={() => setLoaded(picture)}
          source={AppManager.getImageURI(picture)}
          style={StyleSheet.absoluteFill}
        />
      </View>
      <View style={styles.titles}>
        <Text numberOfLines={2} style={textStyle('pillButtonTextSize-semiBold-headingBlack')}>
          {show}
        </Text>
        {episode ? (
          <Text numberOfLines={2} style={textStyle('large-medium-textGrey')}>
            {episode}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

interface ChoiceProps {
  title: string;
  /** Omit to disable the button, when its action has been done already. */
  onPress?: () => void;
  look?: TextStyleKey;
}

const Choice = ({ title, onPress, look = 'large-semiBold-darkGrey' }: ChoiceProps) => (
  <View style={styles.line}>
    <PressArea disabled={!onPress} onPress={onPress} role="button" style={styles.choice}>
      <Text style={onPress ? textStyle(look) : textStyle('large-semiBold-iconGrey')}>{title}</Text>
    </PressArea>
  </View>
);

const { padding, paddedFullWidth } = CorValues;

const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: colours.transparentBlack,
    justifyContent: 'center',
    // The tab bar covers the bottom of the overlay.
    paddingBottom: 64,
  },
  card: {
    backgroundColor: colours.white,
    borderRadius: CorValues.borderRadiusPill,
    paddingHorizontal: padding,
    width: paddedFullWidth - 32,
  },
  waiting: { marginVertical: 2 * padding },
  summary: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingVertical: padding },
  cover: {
    backgroundColor: colours.yellow,
    borderRadius: paddedFullWidth / 30,
    height: paddedFullWidth / 3,
    justifyContent: 'center',
    overflow: 'hidden',
    width: paddedFullWidth / 3,
  },
  titles: { flex: 1, gap: 4 },
  line: { borderTopColor: colours.iconGrey, borderTopWidth: StyleSheet.hairlineWidth },
  choice: { alignItems: 'center', justifyContent: 'center', minHeight: 52 },
});
