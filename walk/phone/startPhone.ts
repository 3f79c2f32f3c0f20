import { controlsOf, startDemoService } from '../../e2e/demoService';
import { Phone, type Settings } from './Phone';
import type { System } from './reactNativeModules';
import { scriptOf } from './scripts';

/** Starts the app on a phone with a demo service of its own. By default it is the app that people install. */
export async function startPhone(
  system: System,
  app: Pick<Settings, 'script' | 'scriptURL'> = { script: scriptOf(system) },
) {
  const { address, stop } = await startDemoService();
  const settings = { system, service: address, ...app };
  const phone = new Phone(settings);
  await phone.pass(1000);
  return {
    phone,
    service: controlsOf(address),
    /** Ends the app, and launches it again. */
    async relaunch(launch: Pick<Settings, 'notification' | 'link' | 'now'>): Promise<Phone> {
      phone.end();
      const next = new Phone({ ...settings, ...launch, storage: phone.storage });
      await next.pass(1000);
      return next;
    },
    end() {
      phone.end();
      stop();
    },
  };
}

/** Signs in as Dana, up to the question whether the app may send notifications. */
export async function signIn(phone: Phone): Promise<void> {
  await phone.open('SignIn');
  await phone.type('Password', 'sonavera-demo');
  await phone.press('Log In');
}

export async function enterApp(phone: Phone): Promise<void> {
  await signIn(phone);
  await phone.press('Skip for now');
}
