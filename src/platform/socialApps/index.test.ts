import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import Share from 'react-native-share';
import { socialApps } from '.';

const nativePart = join(dirname(require.resolve('react-native-share/package.json')), 'android');
const sharedFolders = join(nativePart, 'src/main/res/xml/share_download_paths.xml');

test('Instagram gets the picture from a folder that other apps may read', async () => {
  const shareSingle = jest.fn();
  Object.assign(Share, { shareSingle });
  await socialApps.beginStory({ appId: '77', backgroundImage: 'data:image/jpeg;base64,JPEG' });
  const [{ useInternalStorage }] = shareSingle.mock.lastCall;
  const folder = useInternalStorage ? 'cache-path' : 'external-cache-path';
  expect(readFileSync(sharedFolders, 'utf8')).toContain(`<${folder} `);
});
