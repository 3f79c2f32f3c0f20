import { validationOf } from './validationTypes';

test.each([
  ['name', ['Dana', 'Mary Ann'], ['', '  ']],
  ['username', ['dana.d'], ['', 'da na']],
  ['phoneNumber', ['12125550101'], ['', '212 555']],
  [
    'email',
    ['dana+pods@sonavera.example', 'a@b_c.co.uk', '"a b"c@d.org', 'any thing@[10.0.01.255]'],
    ['', 'a@b.c', 'a@b.org ', 'a..b@c.org', 'a b@10.0.0.256'],
  ],
  [
    'website',
    ['A.example', 'https://a.example:80/b/c?d=e#f', '999.1.1.1', 'https.example'],
    ['', 'HTTP://a.example', 'localhost', 'a.example/b c', 'ftp://a.example'],
  ],
])('which texts hold as %s', (type, good, bad) => {
  expect([...good, ...bad].filter(validationOf(type).isValidText)).toEqual(good);
});

test.each(['email', 'Patreon'])('no long text keeps the rule for %s busy', (type) => {
  const start = performance.now();
  for (const part of ['a', 'a.', 'a-', '/a', '"', '@1.']) {
    for (const head of ['', 'a@', 'a.example']) {
      expect(validationOf(type).isValidText(`${head}${part.repeat(500)} `)).toBe(false);
    }
  }
  expect(performance.now() - start).toBeLessThan(2000);
});
