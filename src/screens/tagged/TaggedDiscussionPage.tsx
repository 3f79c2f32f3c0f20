/*
 * Loads a discussion entry by the ID in the route and shows it with a link to the whole
 * discussion. The frame covers the time before the entry exists.
 */
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { useRecord } from '@/ui_kit/loading/useRecord';
import type { PageProps } from '../page';
import { TaggedCommentCard } from './TaggedCommentCard';
import { TaggedFrame, ViewParentLink } from './TaggedFrame';

/** One entry of the discussion about a show. */
export function TaggedDiscussionPage({
  navigation,
  route: { params },
}: PageProps<'TaggedDiscussionPage'>) {
  const { record: entry, ...loadStatus } = useRecord('discussionsDataCache', params.discussionID);
  // Shared by the show tile, "Reply" and the link at the bottom, since all three lead to the
  // show's page. An entry without a show makes them do nothing.
  const openShow = () => {
    const podcastID = entry?.podcast;
    if (podcastID)
      AppManager.gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation);
  };

  return (
    <TaggedFrame
      loadStatus={loadStatus}
      failure="This discussion could not be loaded."
      heading="Tagged discussion"
      navigation={navigation}
    >
      {entry && (
        <>
          <TaggedCommentCard
            entry={entry}
            navigation={navigation}
            podcastButtonPressed={openShow}
          />
          <ViewParentLink onPress={openShow} title="View full discussion" />
        </>
      )}
    </TaggedFrame>
  );
}
