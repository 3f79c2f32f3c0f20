import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { test } from '@playwright/test';
import { Phone } from '../walk/phone/Phone';
import { buildScripts, scriptOf } from '../walk/phone/scripts';
import { enterApp, startPhone } from '../walk/phone/startPhone';
import { caches, largeCache, megabytes } from './largeCache';
import { report, sumOfFasterHalf } from './report';

const runs = 12;

// Otherwise a run would also pay for what the one before has left in memory.
setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

test.beforeAll(() => buildScripts('android'));

test('the start on a phone runs few modules', async () => {
  const { phone, end } = await startPhone('android');
  report({
    what: "Modules of the Android app's script that run before the first screen",
    value: phone.modules.length,
    limit: 1300,
  });
  end();
});

test('a large saved state does not hold up the start on a phone', async () => {
  const { phone, service, end } = await startPhone('android');
  await enterApp(phone);
  await phone.pass(2000);
  phone.end();

  const settings = {
    system: 'android',
    script: scriptOf('android'),
    service: service.address,
  } as const;
  /** Milliseconds of the processor's time from the launch to the first tab. */
  const start = async (cache: string) => {
    const files = new Map(phone.storage.files);
    for (const key of caches) files.set(`file:///data/files/kept/root/${key}`, cache);
    collectGarbage();
    const before = process.cpuUsage();
    const next = new Phone({ ...settings, storage: { ...phone.storage, files } });
    await next.pass(1000);
    const { user } = process.cpuUsage(before);
    next.end();
    return user / 1000;
  };

  const text = largeCache();
  const times = { none: [] as number[], much: [] as number[] };
  for (let run = 0; run < runs; run++) {
    times.none.push(await start('[]'));
    times.much.push(await start(text));
  }
  report({
    what: `Start of the Android app's script with ${megabytes} MB of saved state, against none`,
    value: sumOfFasterHalf(times.much) / sumOfFasterHalf(times.none),
    limit: 1.3,
  });
  end();
});
