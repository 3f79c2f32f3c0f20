import '@/testing/phone';
import { Dimensions } from 'react-native';
import { phone, resetPhone } from '@/testing/phone';
import { getImageURI } from './addresses/pictures';
import { getAdjustedFontSize } from './device/window';
import { handleDefaultAPIResponse, showNoInternetError } from './dialogs/alerts';
import { dataFieldsComplete, reducerStateEmpty } from './records/emptiness';
import { getField } from './records/getField';
import { getUniqueID } from './records/ids';
import { isValidateEmail, stripedHTML } from './text/plainText';
import { type TextStyleKey, textStyle } from './theme';

beforeEach(resetPhone);

test.each([
  [{ a: { b: 0 } }, 'a.b', 0],
  [{ a: { b: false } }, 'a.b', false],
  [{ a: { b: null } }, 'a.b', 'fallback'],
  [{ a: {} }, 'a.b.c', 'fallback'],
  [null, 'a', 'fallback'],
  [{ 12: { title: 'T' } }, '12.title', 'T'],
])('reads %j at %s', (object, path, value) => {
  expect(getField(object, path, 'fallback')).toBe(value);
});

test('unique ids wrap to 0 after a million', () => {
  for (let count = 1; count < 1_000_000; count++) getUniqueID();
  expect([getUniqueID(), getUniqueID(), getUniqueID()]).toEqual([1_000_000, 0, 1]);
});

test('tells empty from filled', () => {
  expect(reducerStateEmpty(null)).toBe(true);
  expect(reducerStateEmpty({})).toBe(true);
  expect(reducerStateEmpty({ accessToken: 'a' })).toBe(false);
  expect(dataFieldsComplete({ a: null, b: 'b' })).toBe(true);
  expect(dataFieldsComplete({ a: '', b: 'b' })).toBe(false);
  expect(dataFieldsComplete({ a: ' \n ', b: 'b' })).toBe(false);
});

const storage = 'https://pictures.sonavera.example/sonavera-media/';

test.each([
  ['', ''],
  [null, ''],
  ['https://a.example/media/b.png', 'https://a.example/media/b.png'],
  ['media/covers/1.png', `${storage}covers/1.png`],
  ['users/media/1.png', `${storage}users/1.png`],
])('finds the picture %s', (path, uri) => {
  expect(getImageURI(path)).toEqual({ uri });
});

test.each([
  ['<p>Fish &amp; chips</p>\n \n\n<p>\tTea</p>', 'Fish & chips\nTea'],
  ['caf&eacute; &#9749; &#x1F375;', 'café ☕ 🍵'],
  ['  as it is\n\n', '  as it is\n\n'],
])('reads %j as text', (html, text) => {
  expect(stripedHTML(html)).toBe(text);
});

test.each([
  ['dana@sonavera.example', true],
  ['"dana d"@sonavera.example', true],
  ['dana@[127.0.0.1]', true],
  ['dana.@sonavera.example', false],
  ['dana@sonavera', false],
  ['a dana@sonavera.example', false],
])('%s as an e-mail address: %s', (text, isAddress) => {
  expect(isValidateEmail(text)).toBe(isAddress);
});

test.each([
  ['large-semiBold-black', 16, 'ProximaNova-Semibold', '500', '#000000'],
  ['17-bold-headingBlack', 17, 'ProximaNova-Bold', '700', '#333333'],
  ['medium-medium', 14, 'ProximaNova-Semibold', '400', undefined],
  ['large-regular-heading', 16, 'ProximaNova-Regular', '300', undefined],
  ['nobody-knows-this', undefined, 'ProximaNova-Regular', undefined, undefined],
])('styles text by %s', (key, fontSize, fontFamily, fontWeight, color) => {
  expect({ fontSize, fontWeight, color, ...textStyle(key as TextStyleKey) }).toEqual({
    fontSize,
    fontFamily,
    fontWeight,
    color,
  });
});

test('some font sizes follow the window', () => {
  Dimensions.set({ window: { width: 375, height: 800, scale: 2, fontScale: 1 } });
  expect(getAdjustedFontSize(14)).toBe(13.4815);
  expect(getAdjustedFontSize(25)).toBe(24.0741);
});

test('a rejection by the legacy API is shown when it has a reason', () => {
  expect(handleDefaultAPIResponse({ success: true })).toBe(true);
  expect(handleDefaultAPIResponse({ comments: 'Too late.' })).toBe(false);
  expect(handleDefaultAPIResponse({})).toBe(false);
  expect(phone.alerts).toEqual(['Too late.']);
});

test('only one offline alert is open at a time', () => {
  const onClose = jest.fn();
  showNoInternetError(onClose);
  expect(onClose).toHaveBeenCalledTimes(1);

  phone.answersAlerts = false;
  showNoInternetError(onClose);
  showNoInternetError(onClose);
  expect(phone.alerts).toHaveLength(2);
  expect(onClose).toHaveBeenCalledTimes(1);
});
