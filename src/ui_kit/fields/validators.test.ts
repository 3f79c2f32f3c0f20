import {
  isValidEmail,
  isValidPassword,
  isValidPhoneNumber,
  isValidUrl,
  nationalNumber,
} from './validators';

test.each([
  [
    isValidEmail,
    ['d.ana+1@sonavera.example', 'dänä@a-b.example', '"dana d"@a.example', 'd@[1.2.3.400]'],
  ],
  [isValidUrl, ['Sonavera.Example', '127.0.0.1', 'HTTPS://a-b.example:8080/c/~d%20?e=1&f=;#g_h']],
])('%p accepts', (isValid, texts) => {
  expect(texts.filter((text) => !isValid(text))).toEqual([]);
});

test.each([
  [
    isValidEmail,
    ['d..ana@a.example', 'dana@example', 'dana@a.e', 'dana@a.e1', 'dana@a.example ', ' '],
  ],
  [isValidUrl, ['localhost', 'a_b.example', '-a.example', 'ftp://a.example', 'a.example/c d']],
])('%p refuses', (isValid, texts) => {
  expect(texts.filter(isValid)).toEqual([]);
});

test.each([
  ['12015550123', 'US', true],
  ['14165550123', 'US', true],
  ['1201555012', 'US', false],
  ['12222222222', 'US', false],
  ['1234', 'US', false],
  ['4912', 'DE', true],
  ['491', 'DE', false],
])('%s as a number of %s: %s', (number, countryID, isValid) => {
  expect(isValidPhoneNumber(number, countryID)).toBe(isValid);
});

test.each([
  ['07700900123', 'GB', '7700900123'],
  ['447700900123', 'GB', '7700900123'],
  ['0612345678', 'IT', '0612345678'],
  ['2015550123', 'US', '2015550123'],
  ['123', 'DE', '123'],
  ['1', 'DE', '1'],
])('%s is typed in %s for the national number %s', (typed, countryID, number) => {
  expect(nationalNumber(typed, countryID)).toBe(number);
});

test.each([
  ['a b', 'The password can not contain spaces'],
  ['abcde', 'The password must contain at least 6 characters'],
  ['abcde\t', ''],
])('the password %j is told %j', (text, message) => {
  expect(isValidPassword(text)).toEqual([message === '', message]);
});
