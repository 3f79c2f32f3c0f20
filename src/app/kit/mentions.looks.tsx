/*
 * Shows the writing, suggesting and reading of texts that mention people. Stored texts keep the
 * names apart from the words, and the same post is used both to start a draft and to be displayed,
 * so the two can be compared. Composer joins the input and the suggestions through one draft,
 * while the suggestion entries set each state of the list by hand.
 */
import type { ComponentProps } from 'react';
import { View, type ViewStyle } from 'react-native';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionText } from '@/ui_kit/mentions/MentionText';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import type { StoredText } from '@/ui_kit/mentions/storedText';
import { useMentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import type { Look } from './Look';
import { pictures } from './sampleImages';

/**
 * The names are not in the text, only their positions. Counted in UTF-16 units, 13 is the first of
 * two spaces and 57 is the line break, with the emoji taking two units. Changing the words means
 * counting the positions again.
 */
const post = {
  text: 'Listened with  on the night train 🚂 and missed our stop.\n has the notes: www.slowtrain.example/notes, and will tell anybody who asks about hour six.',
  mentions: [
    { position: 13, user_id: 2, username: 'omar' },
    { position: 57, user_id: 4, username: 'lena.voss' },
  ],
};
/**
 * Here the mentions are an object keyed by position, with userID in place of user_id: the other
 * form that a stored text can take.
 */
const comment = { text: ' so true', mentions: { 0: { userID: 2, username: 'omar' } } };

/**
 * The index becomes the user_id, and the first three people get a picture. Last name and user type
 * are left out for some, since they are optional.
 */
const people = [
  { first_name: 'Omar', last_name: 'Reyes', username: 'omar', is_influencer: true },
  { first_name: 'Lena', last_name: 'Voss', username: 'lena.voss', user_type: 'podcaster' },
  {
    first_name: 'Maximiliane',
    last_name: 'von Hohenberg-Lindqvist',
    username: 'max_listens_all_day',
  },
  { first_name: 'Priya', username: 'priya' },
].map((person, index) => ({
  ...person,
  user_id: index,
  profile_image: index < 3 ? pictures[index] : '',
}));

/**
 * Both children have to be fed from the same draft; separate ones would leave the suggestions
 * unaware of what is typed.
 */
function Composer({ start, style }: { start?: StoredText; style?: ViewStyle }) {
  const draft = useMentionDraft(start);
  return (
    <View style={{ gap: 8, padding: 16 }}>
      <MentionTextInput {...draft.input} placeholder="Write a review..." style={style} />
      <MentionSuggestionList {...draft.suggestions} />
    </View>
  );
}

/**
 * The navigation has only a dispatch that does nothing, so pressing a name leads nowhere.
 */
const Written = (stored: StoredText) => (
  <MentionText {...stored} navigation={{ dispatch: () => {} }} style={{ padding: 16 }} />
);

/**
 * Each key becomes part of an entry's name. The values are spread after the defaults, so found
 * replaces the empty list of users, while the others keep it.
 */
const searches: Record<string, Partial<ComponentProps<typeof MentionSuggestionList>>> = {
  found: { searchedUsersList: people, searchResultsHeight: 200 },
  searching: { searchingTaggedUsers: true },
  nobody: { tagSearchTerm: 'somebody_else' },
  failed: { onRetry: () => {} },
};

export const mentions: Look[] = [
  { name: 'MentionTextInput, empty', look: <Composer /> },
  { name: 'MentionTextInput, growing', look: <Composer start={post} /> },
  { name: 'MentionTextInput, scrolling', look: <Composer start={post} style={{ height: 74 }} /> },
  ...Object.entries(searches).map(([name, search]) => ({
    name: `MentionSuggestionList, ${name}`,
    look: (
      <MentionSuggestionList
        searchedUsersList={[]}
        selectedTaggingUser={() => {}}
        style={{ marginHorizontal: 16 }}
        {...search}
      />
    ),
  })),
  { name: 'MentionText, of a post', look: <Written {...post} /> },
  { name: 'MentionText, of a comment', look: <Written {...comment} /> },
];
