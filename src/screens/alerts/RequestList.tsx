import { type ImageRequireSource, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { isPending, type LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { AcceptOrDecline } from '@/ui_kit/people/AcceptOrDecline';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfile, type Person } from '@/ui_kit/people/person';

/** The people who sent the same request, such as to join one group. */
interface RequestSection {
  id: number;
  heading?: string;
  people: Person[];
}

interface Props {
  sections: RequestSection[];
  loadStatus: LoadStatus;
  onAnswer: (userID: number, isAccepted: boolean, sectionID: number) => void;
  onRefresh?: () => void;
  placeholder: { count: number; hasHeading?: boolean };
  bin?: ImageRequireSource;
  navigation: NavigationHandle;
}

/** A row without a `person` is the heading of its section. */
interface Row {
  section: RequestSection;
  person?: Person;
}

const rowsOf = (section: RequestSection): Row[] => [
  ...(section.heading && section.people.length > 0 ? [{ section }] : []),
  ...section.people.map((person) => ({ section, person })),
];

/**
 * Follow or join requests to accept or decline. Stale rows from an earlier visit are hidden while
 * the list loads.
 */
export function RequestList({
  sections,
  loadStatus,
  onAnswer,
  onRefresh,
  placeholder,
  bin,
  navigation,
}: Props) {
  const renderRow = ({ section, person }: Row) =>
    person ? (
      <PersonRow
        handleLines={2}
        onPress={(id) => openProfile(id, navigation)}
        person={person}
        shows="handle"
      >
        <AcceptOrDecline
          bin={bin}
          onAnswer={(isAccepted) => onAnswer(person.user_id, isAccepted, section.id)}
          title="Confirm"
        />
      </PersonRow>
    ) : (
      <Text role="heading" style={[styles.heading, styles.words]}>
        {section.heading}
      </Text>
    );

  return (
    <RowList
      loadStatus={loadStatus}
      empty={null}
      failure="The requests could not be loaded."
      keyOf={({ section, person }) => `${section.id} ${person?.user_id}`}
      onRefresh={onRefresh}
      placeholder={
        <Placeholders count={placeholder.count}>
          {placeholder.hasHeading && <Placeholder height={25} style={styles.heading} width="30%" />}
          <PersonRowPlaceholder end={buttons} />
        </Placeholders>
      }
      renderRow={renderRow}
      rows={isPending(loadStatus) ? [] : sections.flatMap(rowsOf)}
    />
  );
}

const buttons = { width: 126, height: 40 };

const styles = StyleSheet.create({
  heading: { margin: CorValues.padding, marginBottom: 4 },
  words: { ...textStyle('21-bold-black'), lineHeight: 25 },
});
