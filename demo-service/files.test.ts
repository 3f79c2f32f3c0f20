/*
 * Checks over HTTP what the service hands out as files and pictures: audio ranges, the browser
 * client, drawn covers, and the podcast directory and share links beside them. One service runs
 * for all the tests, over a temporary client folder filled before it starts, so the expected texts
 * below are the ones written here.
 */
import assert from 'node:assert/strict';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import sharp from 'sharp';
import { startForTests } from './testing.ts';

let folder: string;
let service: Awaited<ReturnType<typeof startForTests>>;
before(async () => {
  folder = await mkdtemp(join(tmpdir(), 'client-'));
  await writeFile(join(folder, 'index.html'), 'the page');
  // Its 20 hex digits are enough to count as a content hash, which needs at least 16, so this file
  // is served as immutable.
  await writeFile(join(folder, 'index-0123456789abcdef0123.js'), 'the code');
  // Lies beside the folder, yet its path begins with the folder's whole path. A prefix check that
  // left out the separator would let it through.
  await writeFile(`${folder}-secret.txt`, 'a secret');
  service = await startForTests({ clientFolder: folder });
});
after(async () => {
  await service.close();
  // The secret lies outside the folder, so this doesn't remove it and it needs its own `rm`.
  await rm(folder, { recursive: true });
  await rm(`${folder}-secret.txt`);
});

test('serves an episode’s audio from any byte', async () => {
  const whole = Buffer.from(await (await service.get('audio/1741.wav')).arrayBuffer());
  const size = whole.length;
  // `first` and `last` are both inclusive. The cases cover a closed range, an open end, the last 7
  // bytes, and an end past the file that is cut to its last byte.
  const cases = [
    { range: 'bytes=0-1', first: 0, last: 1 },
    { range: 'bytes=40-200100', first: 40, last: 200_100 },
    { range: `bytes=${size - 5}-`, first: size - 5, last: size - 1 },
    { range: 'bytes=-7', first: size - 7, last: size - 1 },
    { range: `bytes=9-${size + 9}`, first: 9, last: size - 1 },
  ];
  for (const { range, first, last } of cases) {
    const response = await service.get('audio/1741.wav', { Range: range });
    assert.equal(response.status, 206, range);
    assert.equal(response.headers.get('content-range'), `bytes ${first}-${last}/${size}`);
    const part = Buffer.from(await response.arrayBuffer());
    // `subarray` leaves out its end, hence the 1 added to the inclusive `last`.
    assert.ok(part.equals(whole.subarray(first, last + 1)), range);
  }
  // The first byte past the end: the start would be `size` and the end `size - 1`, so no byte is
  // left to send.
  const beyond = await service.get('audio/1741.wav', { Range: `bytes=${size}-` });
  assert.equal(beyond.status, 416);
});

test('serves the client’s files and its page for every address that a browser opens', async () => {
  const html = { Accept: 'text/html,*/*' };
  // The same address "group/301" gives the page or a JSON error depending on whether HTML is
  // accepted. "missing.js" has an extension, so it never falls back to the page, and v2 paths
  // aren't looked up as files at all.
  const cases = [
    { path: '', status: 200, text: 'the page', caching: 'no-store' },
    { path: 'group/301', headers: html, status: 200, text: 'the page', caching: 'no-store' },
    { path: 'index-0123456789abcdef0123.js', status: 200, text: 'the code', caching: /immutable/ },
    { path: 'missing.js', headers: html, status: 404, text: /missing/, caching: 'no-store' },
    { path: 'group/301', status: 404, text: /success":false/, caching: 'no-store' },
    { path: 'v2/nothing', headers: html, status: 404, text: /user_msg/, caching: 'no-store' },
  ];
  for (const { path, headers, status, text, caching } of cases) {
    const response = await service.get(path, headers);
    assert.equal(response.status, status, path);
    assert.match(await response.text(), RegExp(text), path);
    assert.match(response.headers.get('cache-control') ?? '', RegExp(caching), path);
  }
});

test('lets clients on other ports of this machine in, and nobody else', async () => {
  // The second origin merely begins like a local one, so it fails unless the whole origin is
  // matched. Null means that the header is absent.
  for (const [origin, allowed] of [
    ['http://localhost:8081', 'http://localhost:8081'],
    ['http://localhost.example', null],
  ] as const) {
    const response = await service.get('', { Origin: origin });
    assert.equal(response.headers.get('access-control-allow-origin'), allowed);
  }
});

test('no path leads out of the client’s folder', async () => {
  const name = folder.split('/').at(-1);
  // The first two climb to the secret beside the folder, one of them with an encoded slash that
  // only decoding reveals. "%00" decodes to a null byte, which no file name may hold, and a lone
  // "%" can't be decoded. Both errors must end as a 404.
  for (const path of [`/../${name}-secret.txt`, `/..%2f${name}-secret.txt`, `/%00`, '/%']) {
    // `fetch` would normalise the path before sending it.
    const status = await new Promise((resolve) => {
      const { port } = new URL(service.address);
      // `resume` discards the body, so that the response can finish although nobody reads it.
      request({ port, path }, (response) => resolve(response.resume().statusCode)).end();
    });
    assert.equal(status, 404, path);
  }
});

test('draws a picture for every name, always the same', async () => {
  const read = async (name: string) => {
    const response = await service.get(`sonavera-media/${name}`);
    return { status: response.status, bytes: Buffer.from(await response.arrayBuffer()) };
  };
  const cover = await read('covers/1.png');
  // A PNG file starts with one non-ASCII byte and then these three letters.
  assert.equal(cover.bytes.subarray(1, 4).toString(), 'PNG');
  assert.ok(cover.bytes.equals((await read('covers/1.png')).bytes));
  assert.ok(!cover.bytes.equals((await read('covers/2.png')).bytes));
  assert.equal((await read('media/covers/1.png')).status, 404);
});

test('a cover bears its show’s title, whatever signs are in it, within its margins', async () => {
  // This cover has its title, "Varnish & Vermilion", in the lower third.
  const response = await service.get('sonavera-media/covers/5.png');
  // At a width of 100, every measure below is a percentage of the cover's width.
  const cover = sharp(await response.arrayBuffer()).resize(100);
  const band = await cover.extract({ left: 0, top: 68, width: 100, height: 32 }).toBuffer();
  // Trimming cuts the plain background away, so the width left is that of the title. Under 86
  // leaves more than 14 for the two margins together; over 50 shows that a title was drawn at all.
  const { info } = await sharp(band).trim().toBuffer({ resolveWithObject: true });
  assert.ok(info.width > 50 && info.width < 86, `${info.width} of 100 wide`);
});

test('finds shows in the podcast directory that the service has and that it hasn’t', async () => {
  const response = await service.get('directory/search?entity=podcast&media=podcast&term=signal');
  const { results } = (await response.json()) as { results: { collectionName: string }[] };
  const names = results.map(({ collectionName }) => collectionName);
  // Also fixes the order, and rules out further matches.
  assert.deepEqual(names, ['Signal Daily', 'Signal Fires']);
});

test('shares a thing with a link and a picture, but nothing that isn’t there', async () => {
  const share = (share_type: string, share_item_id: number) =>
    service.post('v2/share/instagram', { share_type, share_item_id });
  const { branch_url, image_base64 } = (await share('group', 301)).body;
  assert.equal(branch_url, `${service.address}/?share_type=group&share_item_id=301`);
  const picture = Buffer.from(String(image_base64), 'base64').toString('latin1');
  // Latin-1 turns each byte into one character, so the pattern can test the three bytes that open
  // a JPEG.
  assert.match(picture, /^\xff\xd8\xff/);
  assert.ok((await share('group', 1)).body.detail);
  // Every plain object inherits `constructor`, so a careless lookup by type would find something
  // here.
  assert.ok((await share('constructor', 1)).body.detail);
});
