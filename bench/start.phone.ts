import { test } from '@playwright/test';
import { buildScripts } from '../walk/phone/scripts';
import { startPhone } from '../walk/phone/startPhone';
import { report } from './report';

test('the start on a phone runs few modules', async () => {
  buildScripts('android');
  const { phone, end } = await startPhone('android');
  report({
    what: "Modules of the Android app's script that run before the first screen",
    value: phone.modules.length,
    limit: 1300,
  });
  end();
});
