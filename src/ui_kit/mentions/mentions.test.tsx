import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { getState } from '@/core/store';
import { colours } from '@/core/theme';
import { links } from '@/platform/links';
import { phone, resetPhone } from '@/testing/phone';
import { renderPage } from '@/testing/renderPage';
import { delayResponses, serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { MentionSuggestionList } from './MentionSuggestionList';
import { MentionText } from './MentionText';
import { MentionTextInput } from './MentionTextInput';
import { PostLink } from './PostLink';
import { restoreMentionText, type StoredText } from './storedText';
import { useMentionDraft, usePostBox, wireText } from './useMentionDraft';

const search = 'v2/search/usernames';
const ann = { user_id: 2, username: 'ann.b', first_name: 'Ann', last_name: 'Berg' };
const al = { user_id: 3, username: 'al' };

beforeEach(() => {
  resetPhone();
  resetStore();
  signIn();
});

function Composer() {
  const draft = useMentionDraft();
  return (
    <>
      <MentionTextInput {...draft.input} maxLength={10} placeholder="Write" />
      <MentionSuggestionList {...draft.suggestions} />
    </>
  );
}

function PostBox({ onSent }: { onSent: (text: string) => void }) {
  const { input, clearAndSend } = usePostBox('box', { keepsDraft: true });
  const post = () =>
    clearAndSend(async (text) => {
      onSent(text.asMap().commentText);
      return { ok: true };
    });
  return (
    <>
      <MentionTextInput {...input} placeholder="Write" />
      <PostLink height={44} isSending={false} onPress={post} />
    </>
  );
}

describe('writing', () => {
  const box = () => screen.getByPlaceholderText('Write');
  const type = (text: string) => fireEvent.changeText(box(), text);
  const blue = () =>
    box()
      .queryAll(({ props }) => props.style?.color === colours.linkBlue)
      .map(({ children }) => children.join(''));

  test('a chosen name replaces the last word, whole, and is blue while it stands alone', async () => {
    const received = serve({ [search]: { body: [ann, { user_id: 9 }] } });
    await render(<Composer />);
    for (const text of ['@', 'a@b', '@an x', 'hi @a\n']) await type(text);
    expect(received).toEqual([]);

    await type('hello\n@a&');
    await fireEvent.press(await screen.findByRole('button', { name: 'Ann Berg @ann.b' }));
    expect(received.map(({ path }) => path)).toEqual([`${search}?searchTerm=a%26&limit=20`]);
    expect(box()).toHaveTextContent('hello\n@ann.b ', { normalizer: (text) => text });
    expect(box().props.maxLength).toBe(13);
    expect(screen.queryByRole('button')).toBeNull();

    await type('@ann.b @ann.b, @constructor @ann.b ');
    expect(blue()).toEqual(['@ann.b', ' @ann.b']);
  });

  test('an answer counts only while its name is still being typed', async () => {
    const answers = [[ann], [], [ann]];
    serve({ [search]: () => ({ body: answers.shift() }) });
    const first = delayResponses('=a&');
    const third = delayResponses('=an&');
    await render(<Composer />);
    await type('@a');
    await type('@ax');
    await screen.findByText('We can’t find a user called @ax');
    await act(async () => first());
    expect(screen.getByText('No user found.')).toBeTruthy();

    await type('@an');
    expect(screen.queryByText('No user found.')).toBeNull();
    await type('@an ');
    await act(async () => third());
    expect(screen.queryByRole('button')).toBeNull();
  });

  test.each(['unreachable', { body: { results: [] } }] as const)(
    'a search that gets %j says so and can be tried again',
    async (failure) => {
      serve({ [search]: failure });
      await render(<Composer />);
      await type('@a');
      const again = await screen.findByRole('button', { name: 'Try again' });
      serve({ [search]: { body: [al] } });
      await fireEvent.press(again);
      expect(await screen.findByRole('button', { name: '@al' })).toBeTruthy();
    },
  );
});

describe('a draft', () => {
  test('that an iPhone still corrects is sent, and not kept too, when its page is left', async () => {
    phone.system = 'ios';
    const sent: string[] = [];
    await renderPage(<PostBox onSent={(text) => sent.push(text)} />);
    const box = screen.getByPlaceholderText('Write');
    await fireEvent.changeText(box, 'On the potch');
    await fireEvent.press(screen.getByRole('button', { name: 'Post' }));
    await fireEvent.changeText(box, 'On the porch');
    await screen.unmount();
    await waitFor(() => expect(sent).toEqual(['On the porch']));
    expect(getState().unsent).toEqual({});
  });

  test('of a post that ends in a mention opens no search, and is saved as it came', async () => {
    const mentions = [{ position: 16, user_id: 2, username: 'ann' }];
    const { result } = await renderHook(() =>
      useMentionDraft({ text: 'Loved it, thanks ', mentions }),
    );
    expect(result.current.input.commentText).toBe('Loved it, thanks @ann');
    expect(result.current.isSuggesting).toBe(false);
    expect(wireText(result.current.written).asListWithNames()).toEqual({
      commentText: 'Loved it, thanks ',
      taggedUsers: [{ position: 16, user_id: 2, username: 'ann' }],
    });
  });

  test('of one mention is sent as a blank where the server wants a text', async () => {
    const { result } = await renderHook(() =>
      useMentionDraft({ mentions: { 0: { userID: 3, username: 'al' } } }),
    );
    const { asMap, asList, asListWithNames } = wireText(result.current.written);
    const forms = [asMap(), asListWithNames({ isNewPost: true }), asListWithNames(), asList()];
    expect(forms.map(({ commentText }) => commentText)).toEqual([' ', ' ', '', '']);
  });

  test('of a refused reply comes back with its mention and its thread', async () => {
    const { result } = await renderHook(() => useMentionDraft({ text: 'Replaced' }));
    await act(async () => result.current.replyTo(al, 40));
    await act(async () => result.current.input.onChangeText('@al yes'));
    const taken = result.current.written;
    await act(async () => result.current.clear());
    expect(result.current).toMatchObject({ isBlank: true, written: { parentCommentID: null } });
    expect(result.current.input.taggedUserData).toEqual({});

    await act(async () => result.current.restore(taken));
    expect(result.current.written.parentCommentID).toBe(40);
    expect(wireText(result.current.written).asMap()).toEqual({
      commentText: ' yes',
      taggedUsers: { 0: 3 },
    });

    // Text typed while the request was in flight stays too.
    await act(async () => result.current.clear());
    await act(async () => result.current.input.onChangeText('and more'));
    await act(async () => result.current.restore(taken));
    expect(result.current.written.parentCommentID).toBe(40);
    expect(wireText(result.current.written).asMap()).toEqual({
      commentText: ' yes and more',
      taggedUsers: { 0: 3 },
    });
  });
});

describe('reading', () => {
  const at = (position: number, username: string) => ({ position, user_id: 2, username });

  test.each<[string, StoredText]>([
    ['hi @al nice', { text: 'hi  nice', mentions: [at(2, 'al')] }],
    ['hi\n@al', { text: 'hi\n', mentions: { 2: { userID: 2, username: 'al' } } }],
    ['@bo and @al', { text: ' and ', mentions: [at(5, 'al'), at(0, 'bo')] }],
    ['thanks @al', { text: 'thanks', mentions: [at(6, 'al')] }],
    ['@bo listen', { text: 'listen', mentions: [at(0, 'bo')] }],
    ['@bo @al', { text: null, mentions: [at(0, 'bo'), at(1, 'al')] }],
  ])('%j is read as it was written', (written, stored) => {
    expect(restoreMentionText(stored).commentText).toBe(written);
  });

  test('mentions open their person and addresses their page; nothing else is a link', async () => {
    const navigation = { dispatch: jest.fn() };
    const open = jest.spyOn(links, 'open').mockResolvedValue();
    const text = 'hi  @bo www.bo.example javascript:alert(1)';
    await render(<MentionText mentions={[at(2, 'al')]} navigation={navigation} text={text} />);
    expect(screen.getAllByRole('link')).toHaveLength(2);

    // The marks keep the "@" in front, also in an Arabic text.
    await fireEvent.press(screen.getByRole('link', { name: '\u2066@al\u2069' }));
    expect(navigation.dispatch.mock.calls).toMatchObject([
      [{ payload: { name: 'UserProfilePage', params: { userID: 2 } } }],
    ]);
    await fireEvent.press(screen.getByRole('link', { name: /www.bo.example/ }));
    expect(open.mock.calls).toEqual([['https://www.bo.example']]);

    await screen.rerender(<MentionText mentions={[]} navigation={navigation} text={' \n'} />);
    expect(screen.toJSON()).toBeNull();
  });

  test('in a post the user’s own name leads to the Profile tab', async () => {
    const navigation = { dispatch: jest.fn() };
    const mentions = { 0: { userID: 7, username: 'dana' } };
    await render(<MentionText mentions={mentions} navigation={navigation} opensOwnTab />);
    await fireEvent.press(screen.getByRole('link'));
    expect(navigation.dispatch.mock.calls).toMatchObject([
      [{ type: 'POP_TO', payload: { params: { screen: 'Profile' } } }],
    ]);
  });
});
