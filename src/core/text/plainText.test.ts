import '@/testing/phone';
import { isValidateEmail, stripedHTML } from './plainText';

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
