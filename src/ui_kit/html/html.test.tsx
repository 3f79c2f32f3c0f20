import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Linking } from 'react-native';
import { FoldedDescription } from './FoldedDescription';
import { findLinks } from './findLinks';
import { parseHTML } from './parseHTML';

const addresses = (text: string) => findLinks(text).flatMap(({ address }) => address ?? []);

test.each([
  [
    'See https://a.example/x?b=1#c, or www.b.example.',
    ['https://a.example/x?b=1#c', 'https://www.b.example'],
  ],
  [
    '(HTTPS://a.example/x_(y)) and (www.b.example/z)',
    ['HTTPS://a.example/x_(y)', 'https://www.b.example/z'],
  ],
  ['"https://a.example/x" <https://b.example>', ['https://a.example/x', 'https://b.example']],
  ['“https://a.example/x”https://b.example', ['https://a.example/x', 'https://b.example']],
  ['http://8.8.8.8:8080/x http://8.8.8.300', ['http://8.8.8.8:8080/x']],
  ['http://192.168.0.1/x http://10.0.0.1 http://172.20.0.1 http://127.0.0.1', []],
  ['ftp://a.example http://localhost awww.a.example a@www.b.example javascript:alert(1)', []],
])('the links of %s', (text, links) => {
  expect(addresses(text)).toEqual(links);
  expect(
    findLinks(text)
      .map((piece) => piece.text)
      .join(''),
  ).toBe(text);
});

const outline = (html: string) =>
  parseHTML(html).map(({ runs, marker, depth }) => {
    const texts = runs.map(({ text, address, isBold, isItalic }) => {
      const emphasised = `${isBold ? '*' : ''}${isItalic ? '_' : ''}${text}`;
      return address ? `[${emphasised}](${address})` : emphasised;
    });
    return `${'  '.repeat(depth)}${marker ? `${marker} ` : ''}${texts.join('|')}`;
  });

test.each([
  ['<p>One &amp; <b>two</b>\n three<br/></p><p>&nbsp;</p><P>Four', ['One & |*two| three', 'Four']],
  ['One<br>two<h2>Three</h2>four', ['One|\n|two', '*Three', 'four']],
  ['<ol><li>a<li>b<ul><li><i>c</i></li></ul></li></ol>d', ['  1. a', '  2. b', '    • _c', 'd']],
  ['<a title="href=x" HREF=\'https://a.example/b c\'>a</a>', ['[a](https://a.example/b%20c)']],
  [
    '<a href="mailto:a@b.example">a</a> <a href="//b.example">b</a>',
    ['[a](mailto:a@b.example)| |[b](https://b.example)'],
  ],
  ['<a href=" java&#115;cript:alert(1)">a</a><a href="data:x">b</a><a href="/c">c</a>', ['a|b|c']],
  [
    '<p onclick="alert(1)">a</p><script>"<p>" </b></script>b<style>c</style><iframe src=x>d</iframe>',
    ['a', 'b'],
  ],
  ['a<form action="x"><input value="y"><p>b</p></form>c<!-- <p>d</p> -->', ['a|c']],
  ['&lt;script&gt; 1 < 2 &amp;amp; <3', ['<script> 1 < 2 &amp; <3']],
  ['a<script>b', ['a']],
  ['a<b title="b', ['a']],
  ['', []],
])('what is left of %s', (html, blocks) => {
  expect(outline(html)).toEqual(blocks);
});

test('no text takes long to read', () => {
  const start = performance.now();
  for (const part of [
    '<a "',
    '<b>',
    '<script>',
    'www.',
    'www.,',
    'http://',
    '<!--',
    '<ul>',
    'www.a@',
    'www.a.b/))',
  ]) {
    const text = part.repeat(50_000);
    parseHTML(text);
    findLinks(text);
  }
  parseHTML(`<a ${'a'.repeat(100_000)}>`);
  expect(performance.now() - start).toBeLessThan(3000);
});

function Folding(props: { text?: string; html?: string }) {
  const [isExpanded, setExpanded] = useState(false);
  return (
    <FoldedDescription
      {...props}
      isExpanded={isExpanded}
      onToggle={() => setExpanded(!isExpanded)}
    />
  );
}

const shown = () => JSON.stringify(screen.toJSON(), (key, value) => (key === 'props' ? {} : value));
const texts = () =>
  [...shown().matchAll(/"children":\["((?:[^"\\]|\\.)*)"\]/g)].map(([, text]) => text).join('');

const long = `${'a'.repeat(79)} https://a.example/long`;

test.each([
  [{ text: 'a'.repeat(90) }, 'a'.repeat(90), null],
  [{ text: 'a'.repeat(95) }, `${'a'.repeat(95)} ...more`, `${'a'.repeat(95)} ...less`],
  [{ text: `${'a'.repeat(99)}🎧🎧` }, `${'a'.repeat(99)} ...more`, `${'a'.repeat(99)}🎧🎧 ...less`],
  [{ text: 'a < b', html: '<p>a &lt; <b>b</b></p>' }, 'a < b ...more', 'a < b ...less'],
  [{ html: '<p>a <b>b</b></p>' }, 'a b ...more', 'a b ...less'],
  [{ text: 'a <b>c</b>', html: '' }, 'a <b>c</b>', null],
])('%j folds', async (description, folded, expanded) => {
  await render(<Folding {...description} />);
  expect(texts()).toBe(folded);
  if (!expanded) return;
  await fireEvent.press(screen.getByText('...more'));
  expect(texts()).toBe(expanded);
});

test('a link of a folded plain text unfolds it first; cut short it still opens its whole address', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const link = () => screen.getByText(/^https/);
  await render(<Folding text={long} />);
  await fireEvent.press(link());
  expect(open).not.toHaveBeenCalled();
  await fireEvent.press(link());
  expect(open).toHaveBeenCalledWith('https://a.example/long');

  await render(<Folding html="<p>b</p>" text={long} />);
  await fireEvent.press(link());
  expect(open).toHaveBeenCalledTimes(2);
  expect(open).toHaveBeenLastCalledWith('https://a.example/long');
});
