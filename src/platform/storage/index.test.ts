import { File } from 'expo-file-system';
import { storage } from '.';

/** Every step that changes the disk, in the order in which a write takes them. */
const steps = ['write', 'move', 'delete'] as const;

/** Simulates the app being killed after `count` steps; a write is cut off halfway. */
function endAppAfter(count: number): void {
  let left = count;
  for (const step of steps) {
    const original = File.prototype[step] as (...values: unknown[]) => unknown;
    jest.spyOn(File.prototype, step).mockImplementation(function (this: File, ...values) {
      if (left-- > 0) return original.apply(this, values) as never;
      left = 0;
      if (step === 'write') this.writeSync('ne');
      throw new Error('The app has ended');
    });
  }
}

afterEach(() => jest.restoreAllMocks());

test('keeps texts apart by folder and name, and forgets them', async () => {
  await storage.write('store', 'user', 'one');
  await storage.write('store', 'app', 'two');
  await storage.write('other', 'user', '');
  expect(await storage.read('store', 'user')).toBe('one');
  expect(await storage.read('other', 'user')).toBe('');
  await storage.remove('store', 'user');
  expect(await storage.read('store', 'user')).toBeNull();
  expect(await storage.read('store', 'app')).toBe('two');
});

test('gives the old or the new text when the app ends at any step of a write', async () => {
  const found: (string | null)[] = [];
  for (let count = 0; found.at(-1) !== 'done'; count += 1) {
    await storage.write('store', 'slice', 'old');
    endAppAfter(count);
    const isWritten = await storage.write('store', 'slice', 'new').then(
      () => true,
      () => false,
    );
    jest.restoreAllMocks();
    found.push(await storage.read('store', 'slice'));
    if (isWritten) found.push('done');
  }
  expect(found).toEqual(['old', 'old', 'new', 'new', 'new', 'done']);
});

test('finishes a write that was cut short before it begins the next', async () => {
  await storage.write('store', 'slice', 'first');
  endAppAfter(2);
  await expect(storage.write('store', 'slice', 'second')).rejects.toThrow();
  endAppAfter(2);
  await expect(storage.write('store', 'slice', 'third')).rejects.toThrow();
  jest.restoreAllMocks();
  expect(await storage.read('store', 'slice')).toBe('second');
});

test('writes of one name at the same time end with the last text', async () => {
  await Promise.all(['a', 'b', 'c'].map((text) => storage.write('store', 'slice', text)));
  expect(await storage.read('store', 'slice')).toBe('c');
});
