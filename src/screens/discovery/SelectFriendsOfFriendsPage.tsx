/*
 * Lists suggested people below a header with a back button. The ids come from the store, useCached
 * turns them into profiles from the user profile cache, and the list draws one row for each
 * profile.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { CachedUserListItem } from '@/ui_kit/people/CachedUserListItem';
import type { PageProps } from '../page';

/** The first ten friends of friends received over the websocket. */
export function SelectFriendsOfFriendsPage({
  navigation,
}: PageProps<'SelectFriendsOfFriendsPage'>) {
  // Selects the stored array itself. Building a new array here would give a new reference on every
  // store update and redraw the page needlessly.
  const ids = useSelector(({ friendsOfFriendsUsersIDCache }) => friendsOfFriendsUsersIDCache);
  // With 25 ids in the store, at most ten profiles come back.
  const profiles = useCached('userProfileDataCache', ids, { limit: 10 });
  return (
    <PageContainer>
      <View style={styles.column}>
        <ImageHeader
          heading="People you may know"
          imageBackgroundColour={colours.followIconColour}
          imageSource={images['final-images/follow-icon-black.png']}
          onBack={() => AppManager.goBackPage(1, navigation)}
        />
        <LoadMoreList
          dataList={profiles}
          keyExtractor={({ id }) => String(id)}
          renderRow={(profile) => <CachedUserListItem navigation={navigation} profile={profile} />}
        />
      </View>
    </PageContainer>
  );
}

/**
 * The column fills the page, which leaves the list the height below the header.
 */
const styles = StyleSheet.create({
  column: { flex: 1, gap: CorValues.doublePadding, paddingTop: CorValues.padding },
});
