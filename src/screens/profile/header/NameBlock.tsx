import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { LeftToRight } from '@/core/text/LeftToRight';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { TextLink } from '@/ui_kit/html/TextLink';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { UserBadges } from '@/ui_kit/people/UserBadges';
import type { Profile } from '../useProfile';

interface Props {
  profile: Profile;
  navigation: NavigationHandle;
}

/** The separator before the name at `index` in "A, B & C". */
function separatorAt(index: number, count: number): string {
  if (index === 0) return '';
  return index === count - 1 ? ' & ' : ', ';
}

/** A profile's name, username, hosted shows, bio and website. */
export function NameBlock({ profile, navigation }: Props) {
  const { first_name = '', last_name = '', username, claimed_podcasts: shows = [] } = profile;
  const bio = profile.user_bio?.trim();
  const website = profile.user_website?.trim();
  const openShow = (podcastID: number) =>
    AppManager.gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation);

  return (
    <View style={styles.block}>
      <Text numberOfLines={2} role="heading" style={styles.name}>
        {`${first_name} ${last_name}`.trim()}
        <UserBadges
          isInfluencer={profile.is_influencer}
          style={styles.badges}
          userType={profile.user_type}
        />
        {username ? (
          <Text style={styles.handle}>
            {'\u00a0'}
            <LeftToRight>{`@${username}`}</LeftToRight>
          </Text>
        ) : null}
      </Text>
      {shows.length > 0 && (
        <Text style={styles.line}>
          {'Host of\u00a0'}
          {shows.map(({ podcast_id, title }, index) => (
            <Fragment key={podcast_id}>
              {separatorAt(index, shows.length)}
              <TextLink onPress={() => openShow(podcast_id)} style={styles.link}>
                {title}
              </TextLink>
            </Fragment>
          ))}
        </Text>
      )}
      {bio ? <Text style={styles.line}>{bio}</Text> : null}
      {website ? (
        <Text numberOfLines={1} style={styles.line}>
          <TextLink onPress={() => AppManager.openWebURL(website)} style={styles.link}>
            {website}
          </TextLink>
        </Text>
      ) : null}
    </View>
  );
}

export const NameBlockPlaceholder = () => (
  <Placeholders style={styles.bars}>
    <Placeholder height={18} width="60%" />
    <Placeholder height={11} width="90%" />
    <Placeholder height={11} width="80%" />
    <Placeholder height={11} width="45%" />
  </Placeholders>
);

const styles = StyleSheet.create({
  block: { gap: 4 },
  bars: { gap: 6 },
  name: textStyle('18-bold-black'),
  // Inline views sit on the text's baseline, which leaves the badges slightly above the letters'
  // centre.
  badges: { transform: [{ translateY: 1 }] },
  handle: textStyle('16-regular-headingBlack'),
  line: { ...textStyle('medium-regular-headingBlack'), lineHeight: 19 },
  link: { color: colours.linkBlue },
});
