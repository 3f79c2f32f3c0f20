import { counted } from '../format/counted';
import { AvatarStack } from './AvatarStack';

interface Props {
  memberCount: number;
  memberPictures?: string[];
  onMemberCountPressed?: () => void;
  disableOnPress?: boolean;
}

/** The pictures of a group's first members, and the member count. */
export function MemberPictures({
  memberCount,
  memberPictures = [],
  onMemberCountPressed,
  disableOnPress = false,
}: Props) {
  const known = memberPictures.length;
  if (known === 0 && memberCount === 0) return null;
  return (
    <AvatarStack
      disabled={disableOnPress}
      onPress={onMemberCountPressed}
      people={known === 0 ? 0 : memberCount || known}
      pictures={memberPictures}
      text={counted(memberCount, 'Member')}
    />
  );
}
