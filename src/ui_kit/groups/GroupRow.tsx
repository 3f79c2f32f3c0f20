import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { GroupDetails } from '@/state/groups/records';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';
import { Placeholder } from '../loading/Placeholder';
import { MemberPictures } from '../people/MemberPictures';
import { GroupPhoto } from './GroupPhoto';
import { MembershipButton, membershipButton } from './MembershipButton';

/** A group from any list response; each has a different subset of the group's details. */
export type ListedGroup = Partial<GroupDetails> & { group_id: number };

interface Look {
  photo: number;
  /** Fixed, and enough for all lines, so that every row is as tall as its placeholder. */
  height: number;
  nameLines: number;
  descriptionLines: number;
}

const looks = {
  /** A search result, with a join button at the end. */
  result: { photo: 60, height: 76, nameLines: 1, descriptionLines: 2 },
  /** One of the few rows in a section. */
  preview: { photo: 80, height: 96, nameLines: 2, descriptionLines: 2 },
  /** On the page that lists all groups of such a section. */
  listed: { photo: 65, height: 88, nameLines: 2, descriptionLines: 2 },
  /** In a profile, with the padlock and the members' pictures. */
  membership: { photo: 80, height: 100, nameLines: 1, descriptionLines: 2 },
  /** In a picker: the name without the description. */
  choice: { photo: 50, height: 66, nameLines: 1, descriptionLines: 0 },
} satisfies Record<string, Look>;

/** In a narrow window the join button leaves too little width for most names on one line. */
const crampedResult: Look = { ...looks.result, nameLines: 2, descriptionLines: 1 };

interface Props {
  look: keyof typeof looks;
  group: ListedGroup;
  onPress: (groupID: number) => void;
  /** In a picker: whether this row is selected. */
  isChosen?: boolean;
  /** An accessory at the end of the row, inside its touch area. */
  children?: ReactNode;
}

/** A group in a list. */
export function GroupRow({ group, look, onPress, isChosen, children }: Props) {
  const isCramped = useNarrowWindow() && look === 'result';
  const { photo, height, nameLines, descriptionLines } = isCramped ? crampedResult : looks[look];
  const { name, description, member_count = 0, member_pictures } = group;
  const isMembership = look === 'membership';
  return (
    <View style={[styles.row, { height }]}>
      <PressArea
        {...(isChosen !== undefined && { role: 'radio', 'aria-checked': isChosen })}
        onPress={() => onPress(group.group_id)}
        style={[styles.group, ringOutside]}
      >
        <GroupPhoto
          isFramed={look === 'result'}
          isPrivate={isMembership && group.is_group_private}
          size={photo}
          source={{ uri: group.group_photo }}
        />
        <View style={styles.texts}>
          <Text numberOfLines={nameLines} style={styles.name}>
            {name}
          </Text>
          {isMembership && (
            <MemberPictures
              disableOnPress
              memberCount={member_count}
              memberPictures={member_pictures}
            />
          )}
          {description && descriptionLines > 0 ? (
            <Text numberOfLines={descriptionLines} style={styles.description}>
              {description}
            </Text>
          ) : null}
        </View>
        {children}
      </PressArea>
      {look === 'result' && <MembershipButton group={group} />}
    </View>
  );
}

export function GroupRowPlaceholder({ look }: Pick<Props, 'look'>) {
  const { photo, height, descriptionLines } = looks[look];
  return (
    <View style={[styles.row, { height }]}>
      <View style={styles.group}>
        <Placeholder height={photo} width={photo} />
        <View style={[styles.texts, styles.bars]}>
          <Placeholder height={18} width="80%" />
          {descriptionLines > 0 && <Placeholder height={13} width="70%" />}
        </View>
      </View>
      {look === 'result' && <Placeholder {...membershipButton} radius={20} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    columnGap: CorValues.halfPadding,
    flexDirection: 'row',
    marginHorizontal: CorValues.padding,
  },
  group: {
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: 10,
    flex: 1,
    flexDirection: 'row',
  },
  texts: { flex: 1, gap: 2 },
  bars: { gap: 6 },
  name: { ...textStyle('large-bold-headingBlack'), lineHeight: 19 },
  description: { ...textStyle('medium-regular-darkIconGrey'), lineHeight: 17 },
});
