/*
 * Shows a group as a carousel tile with an unframed photo as its content, and hands the press
 * handler just the group's ID, not the whole record.
 */
import { CarouselTile, tileSize } from '../tiles/CarouselTile';
import { GroupPhoto } from './GroupPhoto';
import type { ListedGroup } from './GroupRow';

interface Props {
  group: ListedGroup;
  onPress: (groupID: number) => void;
}

/** A group in a carousel. */
export const GroupTile = ({ group, onPress }: Props) => (
  <CarouselTile
    onPress={() => onPress(group.group_id)}
    subtitle={group.description}
    title={group.name}
  >
    <GroupPhoto isFramed={false} size={tileSize} source={{ uri: group.group_photo }} />
  </CarouselTile>
);
