import { links } from '@/platform/links';
import { openWebURL } from './links';

const open = jest.spyOn(links, 'open').mockResolvedValue();

test.each([
  ['ann.example/show', 'http://ann.example/show'],
  ['https://ann.example', 'https://ann.example'],
  ['Https://ann.example', 'Https://ann.example'],
  ['javascript:alert(1)', 'http://javascript:alert(1)'],
])('the website %s is opened as %s', async (written, opened) => {
  await openWebURL(written);
  expect(open).toHaveBeenLastCalledWith(opened);
});
