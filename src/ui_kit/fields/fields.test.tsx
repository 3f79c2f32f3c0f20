import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { type Action, store } from '@/core/store';
import { colours } from '@/core/theme';
import { phone, resetPhone } from '@/testing/phone';
import { images } from '../images/images';
import { CountedTextBox } from './CountedTextBox';
import { FormTextField } from './FormTextField';
import { SearchBar } from './SearchBar';
import { StarRating } from './StarRating';

beforeEach(resetPhone);

const pictures = () =>
  screen.container
    .queryAll(({ type }) => type === 'Image')
    .map(({ props }) =>
      Object.keys(images).find((name) => images[name as keyof typeof images] === props.source),
    );

const colourOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;

describe('FormTextField', () => {
  test.each([
    [{}, ' 12-3', { text: ' 12-3' }],
    [
      { phoneNumberField: true },
      '(020) 79-46',
      { text: '0207946', countryID: 'US', countryCode: '1' },
    ],
    [
      { phoneNumberField: true, countryCode: '44' },
      '٠٧ ۷',
      { text: '077', countryID: 'GB', countryCode: '44' },
    ],
    [
      { phoneNumberField: true, countryCode: '49' },
      '',
      { text: '', countryID: 'DE', countryCode: '49' },
    ],
    [
      { phoneNumberField: true, countryCode: '999' },
      '7',
      { text: '7', countryID: 'US', countryCode: '999' },
    ],
  ])('with %j the text "%s" is reported as %j', async (mode, text, report) => {
    const onChange = jest.fn();
    await render(
      <FormTextField {...mode} id="contact" onChange={onChange} title="contact" value="1" />,
    );
    await fireEvent.changeText(screen.getByLabelText('contact'), text);
    expect(onChange.mock.calls).toEqual([[report, 'contact']]);
  });

  test('a chosen country is reported with its first calling code, and from then on', async () => {
    const onChange = jest.fn();
    await render(
      <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
        <FormTextField
          countryCode="678"
          onChange={onChange}
          phoneNumberField
          title="phone"
          value="06"
        />
      </SafeAreaInsetsContext>,
    );
    await fireEvent.press(screen.getByRole('button', { name: 'Country: Vanuatu, 🇻🇺 +678' }));
    await fireEvent.press(screen.getByRole('radio', { name: /Vatican/ }));
    expect(screen.queryByText('Vatican City')).toBeNull();
    await fireEvent.changeText(screen.getByLabelText('phone'), '069');
    const country = { countryID: 'VA', countryCode: '39' };
    expect(onChange.mock.calls.map(([report]) => report)).toEqual([
      { text: '06', ...country },
      { text: '069', ...country },
    ]);
  });

  test.each([
    [{}, null],
    [{ invalidInput: true }, 'cross'],
    [{ invalidInput: false }, 'tick'],
    [{ invalidInput: false, errorMessage: 'Taken' }, 'error'],
    [{ passwordField: true, errorMessage: 'Too short' }, 'password-hidden'],
    [{ passwordField: true, loading: true }, null],
  ])('with %j its icon is %s', async (state, icon) => {
    await render(<FormTextField {...state} />);
    expect(pictures()).toEqual(icon ? [`final-images/text-input-cc/${icon}-icon.png`] : []);
  });

  test.each([
    [{ invalidInput: false }, undefined],
    [{ invalidInput: true }, 'Invalid entry'],
    [{ errorMessage: 'Taken' }, 'Taken'],
  ])('with %j a screen reader hears %s after its text', async (state, hint) => {
    await render(<FormTextField {...state} title="username" value="dana" />);
    expect(screen.getByLabelText('username').props.accessibilityHint).toBe(hint);
  });

  test('the icon shows a password, and clears any other text', async () => {
    const onChange = jest.fn();
    const { rerender } = await render(
      <FormTextField onChange={onChange} passwordField title="password" value="secret" />,
    );
    const isHidden = () => screen.getByLabelText('password').props.secureTextEntry;
    expect(isHidden()).toBe(true);
    await fireEvent.press(screen.getByRole('button', { name: 'Show password' }));
    expect(isHidden()).toBe(false);
    // An iPhone's usual keyboard would type curly quotes, which are hard to see in a password.
    expect(screen.getByLabelText('password').props.keyboardType).toBe('ascii-capable');
    expect(pictures()).toEqual(['final-images/text-input-cc/password-visible-icon.png']);
    expect(onChange).not.toHaveBeenCalled();

    await rerender(
      <FormTextField invalidInput={false} onChange={onChange} title="email" value="a@b.c" />,
    );
    await fireEvent.press(screen.getByRole('button', { name: 'Clear email' }));
    expect(onChange.mock.calls).toEqual([[{ text: '' }, '']]);
  });

  test('a password takes no key too many, and refuses a longer paste with a word', async () => {
    const onChange = jest.fn();
    const ten = '1234567890';
    const { rerender } = await render(
      <FormTextField
        maxLength={10}
        onChange={onChange}
        passwordField
        title="password"
        value={ten}
      />,
    );
    const field = () => screen.getByLabelText('password');
    expect(field().props.maxLength).toBeUndefined();
    await fireEvent.changeText(field(), `${ten}1`);
    expect(phone.alerts).toEqual([]);

    await rerender(
      <FormTextField maxLength={10} onChange={onChange} passwordField title="password" />,
    );
    await fireEvent.changeText(field(), `${ten}1`);
    expect(phone.alerts).toEqual(['The password can contain at most 10 characters.']);
    expect(onChange).not.toHaveBeenCalled();
    await fireEvent.changeText(field(), ten);
    expect(onChange.mock.calls).toEqual([[{ text: ten }, '']]);
  });

  test.each([
    ['', {}, colours.textGrey],
    ['a', {}, colours.headingBlack],
    ['', { phoneNumberField: true }, colours.headingBlack],
  ])('with the text "%s" and %j its title is %s', async (value, mode, colour) => {
    await render(<FormTextField {...mode} title="name" value={value} />);
    expect(colourOf('name')).toBe(colour);
  });

  test('the counter turns dark when the field is full', async () => {
    const { rerender } = await render(<FormTextField maxLength={3} showCount value="ab" />);
    expect(colourOf('2')).toBe(colours.textGrey);
    await rerender(<FormTextField maxLength={3} showCount value="abc" />);
    expect(screen.getByText('3 / 3')).toBeTruthy();
    expect(colourOf('3')).toBe(colours.headingBlack);
  });
});

test('clearing a search empties the results among groups too', async () => {
  const actions: Action[] = [];
  store.replaceReducer((state, action) => {
    actions.push(action as Action);
    return state ?? store.getState();
  });
  const onChangeText = jest.fn();
  const { rerender } = await render(<SearchBar active="people" onChangeText={onChangeText} />);
  expect(screen.queryByRole('button')).toBeNull();
  await fireEvent(screen.getByPlaceholderText('Search people'), 'submitEditing');

  await rerender(<SearchBar active="people" onChangeText={onChangeText} value="dana" />);
  await fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));
  expect(onChangeText.mock.calls).toEqual([['']]);
  expect(actions.map(({ type }) => type)).toContain('CLEAR_GROUP_SEARCH');
});

test('a text box counts its characters and warns without a handler', async () => {
  await render(<CountedTextBox maxLength={400} placeholder="Say it" value="👏" />);
  expect(screen.getByText('2 / 400')).toBeTruthy();
  await fireEvent.changeText(screen.getByPlaceholderText('Say it'), 'x');
  expect(phone.log).toEqual(['@ReviewText: No Function Provided']);
});

describe('StarRating', () => {
  test.each([
    [0, 0],
    [2.5, 3],
    [5, 5],
    [7, 5],
  ])('a rating of %d lights %i stars', async (rating, count) => {
    await render(<StarRating disabled rating={rating} />);
    const lit = pictures().filter((name) => name === 'final-images/review-star-icon-active.png');
    expect(lit).toHaveLength(count);
    expect(screen.queryAllByRole('radio')).toEqual([]);
  });

  test('a press on a star gives its number, or warns without a handler', async () => {
    const onPress = jest.fn();
    const { rerender } = await render(<StarRating onPress={onPress} rating={2} />);
    await fireEvent.press(screen.getByRole('radio', { name: '4 stars' }));
    expect(onPress.mock.calls).toEqual([[4]]);

    await rerender(<StarRating />);
    await fireEvent.press(screen.getByRole('radio', { name: '1 star' }));
    expect(phone.log).toEqual(['@Review Stars: No Function Provided']);
  });
});
