import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import type { GroupListItem } from '@/state/discovery/records';
import { GroupRow, GroupRowPlaceholder } from '@/ui_kit/groups/GroupRow';
import { GroupTile } from '@/ui_kit/groups/GroupTile';
import { CarouselTilePlaceholder } from '@/ui_kit/tiles/CarouselTile';
import type { Look } from './Look';

const keyOf = ({ group_id }: GroupListItem) => group_id;

const opener = (navigation: NavigationHandle) => (groupID: number) =>
  AppManager.gotoPage(navigablePages.GroupPage, { groupID }, false, navigation);

export const groupTiles: Look<GroupListItem> = {
  isCarousel: true,
  keyOf,
  renderEntry: (group, navigation) => <GroupTile group={group} onPress={opener(navigation)} />,
  placeholder: <CarouselTilePlaceholder />,
};

export const groupRows = (look: 'preview' | 'listed' | 'result'): Look<GroupListItem> => ({
  keyOf,
  renderEntry: (group, navigation) => (
    <GroupRow group={group} look={look} onPress={opener(navigation)} />
  ),
  placeholder: <GroupRowPlaceholder look={look} />,
});
