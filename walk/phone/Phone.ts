import { type Stop, type StopParams, stops } from '../stops';
import { firstLinesOf, isCaughtError, type PageContent } from '../verdict';
import { Clock } from './clock';
import { contentOf, handlerOf, isShown, nameOf } from './content';
import { runScript } from './engine';
import { expoModules, type Storage } from './expoModules';
import { Network } from './network';
import { type Alert, reactNativeModules, type System } from './reactNativeModules';
import { ScreenReader } from './screenReader';
import { Suspension } from './suspension';
import { type View, Views, viewsIn } from './views';

export interface Settings {
  system: System;
  /** The path of the app's script. */
  script: string;
  /** The URL that a phone in development has loaded it from. */
  scriptURL?: string;
  /** The URL of the demo service. */
  service: string;
  /** What an earlier run of the app has stored. */
  storage?: Storage;
  /** The id of the notification that was pressed to launch the app. */
  notification?: string;
  /** The link that was opened to launch the app. */
  link?: string;
  /** The time at the launch, in milliseconds. Defaults to now. */
  now?: number;
}

/** What an iPhone's keyboard makes of a text when something else is pressed. */
interface Correction {
  text: string;
  /** When the script hears of it, in milliseconds after the press. */
  delay: number;
}

/** The exports of the app's own module for navigation. */
type Navigation = typeof import('../../src/core/navigation');

/** A phone that runs the script that people install, against a stand-in for its native side. */
export class Phone {
  /**
   * The warnings, errors and exceptions that the app has reported. An unhandled rejection fails the
   * test by itself.
   */
  readonly complaints: string[] = [];
  /** The exports of each of the app's modules that has run, in that order. */
  readonly modules: object[];
  readonly storage: Storage;
  readonly screenReader: ScreenReader;

  readonly #system: System;
  readonly #clock: Clock;
  readonly #views: Views;
  readonly #network: Network;
  readonly #suspension: Suspension;
  readonly #app: ReturnType<typeof runScript>['globals'];
  readonly #notifications: ReturnType<typeof expoModules>['notifications'];
  #deviceEvents = () => ({ emit: (_event: string, _body?: unknown) => {} });
  #surface = 0;
  #correct = () => {};
  #alert: Alert | null = null;
  /** The link that Android's activity was opened with, until the app takes it. */
  #link: string | null;
  #isActive = true;

  constructor(settings: Settings) {
    const { system, script, scriptURL = '', service, storage, notification, link, now } = settings;
    this.#system = system;
    this.#link = link ?? null;
    const clock = new Clock(now);
    this.#clock = clock;
    this.#views = new Views(clock);
    const network = new Network(service, clock);
    this.#network = network;
    const suspension = new Suspension(clock);
    this.#suspension = suspension;
    this.storage = storage ?? { files: new Map(), secrets: new Map(), isFull: false };
    const { expo, notifications } = expoModules({
      clock,
      network,
      suspension,
      storage: this.storage,
      launch: notification ? pressOn(notification) : null,
      takeLink: () => {
        const link = this.#link;
        this.#link = null;
        return link;
      },
    });
    const { globals, modules } = runScript(script, clock, {
      RN$Bridgeless: true,
      __nativeComponentRegistry__hasComponent: () => true,
      RN$registerCallableModule: (name: string, module: () => never) => {
        if (name === 'RCTDeviceEventEmitter') this.#deviceEvents = module;
      },
      nativeLoggingHook: (line: string, level: number) => {
        if (level >= 2 || isCaughtError(line)) this.complaints.push(firstLinesOf(line));
      },
      nativeFabricUIManager: this.#views.manager,
      nativeModuleProxy: reactNativeModules({
        system,
        scriptURL,
        clock,
        network,
        link: this.#link,
        dom: this.#views.dom,
        emit: (event, body) => this.#emit(event, body),
        showAlert: (alert) => {
          this.#alert = alert;
        },
      }),
      expo,
      __workletsModuleProxy: animations,
      __reanimatedModuleProxy: animations,
    });
    this.#app = globals;
    this.#notifications = notifications;
    this.modules = modules;
    this.screenReader = new ScreenReader(system, this.#views, (view) => this.#touch(view));
    this.#startSurface();
  }

  #emit(event: string, body?: unknown): void {
    this.#deviceEvents().emit(event, body);
  }

  #startSurface(): void {
    this.#surface += 1;
    this.#app.RN$AppRegistry.runApplication('main', { rootTag: this.#surface }, 1);
  }

  /** Lets the phone's time pass. It stands still while a request or a command is unanswered. */
  async pass(milliseconds: number): Promise<void> {
    const end = this.#clock.now() + milliseconds;
    let isDone = false;
    while (!isDone) {
      await this.#network.untilIdle();
      try {
        isDone = !this.#clock.runNext(end);
      } catch (exception) {
        this.complaints.push(String((exception as Error).stack));
      }
    }
  }

  /**
   * Opens a route or a home tab, without tapping through the app. The first page of the signed-out
   * part and the home tabs close all others.
   */
  async open<Name extends Stop>(name: Name, params: StopParams[Name] = stops[name]): Promise<void> {
    const { topLevel, navigateToRootPage } = this.modules.find(
      (module) => 'topLevel' in Object(module),
    ) as Navigation;
    const tab = name === 'TabControllerPage' ? 'Search' : tabs.find((tab) => tab === name);
    if (name === 'IntroductionPage') navigateToRootPage('Onboarding', name, {}, true);
    else if (tab) {
      const payload = { name: 'TabControllerPage', params: { screen: tab } };
      topLevel.dispatch({ type: 'POP_TO', payload });
    } else topLevel.dispatch({ type: 'PUSH', payload: { name, params } });
    await this.pass(1000);
  }

  /** The views that the user can see, those on top last. */
  get #shown(): View[] {
    return this.#views.all.flatMap((root) => viewsIn(root, isShown));
  }

  /** How often React has changed the screen. */
  get commits(): number {
    return this.#views.commits;
  }

  get texts(): string[] {
    return this.#views.all.flatMap((root) => contentOf(root).texts);
  }

  #find(what: string, matches: (view: View) => unknown): View {
    const view = this.#shown.findLast(matches);
    if (!view) throw new Error(`There is no ${what} among: ${this.texts.join(' | ')}`);
    return view;
  }

  /** Presses the topmost control of this accessible name. */
  async press(name: string): Promise<void> {
    const isControl = (view: View) => view.props.onClick && nameOf(view) === name;
    await this.#touch(this.#find(`control "${name}"`, isControl));
  }

  async #touch(view: View): Promise<void> {
    const place = { pageX: 100, pageY: 300, locationX: 100, locationY: 30 };
    const touch = { identifier: 0, ...place, timestamp: this.#clock.now() };
    const changedTouches = [touch];
    this.#views.send(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches });
    this.#correct();
    this.#views.send(view, 'topTouchEnd', { ...touch, touches: [], changedTouches });
    await this.pass(1000);
  }

  #field(name: string): View {
    return this.#find(
      `field "${name}"`,
      ({ kind, props }) => /TextInput/.test(kind) && props.accessibilityLabel === name,
    );
  }

  /** Types into a field. The keyboard will correct the text at the next press. */
  async type(name: string, text: string, correction?: Correction): Promise<void> {
    const field = this.#field(name);
    this.#views.send(field, 'topFocus');
    this.#views.send(field, 'topChange', this.#views.fields.change(field, text));
    this.#correct = () => {
      this.#correct = () => {};
      if (!correction) return;
      const event = this.#views.fields.change(field, correction.text);
      this.#clock.start(() => this.#views.send(field, 'topChange', event), correction.delay);
    };
    await this.pass(1000);
  }

  /** Goes on typing in a field, on a keyboard like Samsung's. */
  typeMore(name: string, letters: string): Promise<void> {
    return this.type(name, this.#views.fields.withMore(this.#field(name), letters));
  }

  /** What the user reads in a field. */
  textIn(name: string): string {
    return this.#views.fields.textOf(this.#field(name));
  }

  /** The topmost page of this test id; undefined if there is none. */
  page(id: string): (PageContent & { controls: { name: string; handler: string }[] }) | undefined {
    const page = this.#shown.findLast((view) => view.props.testID === id);
    if (!page) return undefined;
    const controls = viewsIn(page, isShown).filter(({ props }) => props.onClick);
    return {
      ...contentOf(page),
      controls: controls.map((view) => ({ name: nameOf(view), handler: handlerOf(view) })),
    };
  }

  /** The text of the system's dialog, if one is open. */
  get alert(): string | undefined {
    return this.#alert?.message;
  }

  #closeAlert(way: 'accept' | 'dismiss'): void {
    const alert = this.#alert;
    this.#alert = null;
    alert?.[way]();
  }

  /** Presses the last button of the system's dialog, if one is open. */
  async acceptAlert(): Promise<void> {
    this.#closeAlert('accept');
    await this.pass(1000);
  }

  async pressNotification(id: string): Promise<void> {
    this.#notifications.emit('onDidReceiveNotificationResponse', pressOn(id));
    await this.pass(1000);
  }

  /** Android's back key. */
  async goBack(): Promise<void> {
    this.#emit('hardwareBackPress');
    await this.pass(1000);
  }

  /** Moves the app to the foreground or the background. */
  #setActive(isActive: boolean): void {
    this.#isActive = isActive;
    this.#clock.isPaused = this.#system === 'android' && !isActive;
    this.#emit('appStateDidChange', { app_state: isActive ? 'active' : 'background' });
    if (isActive) this.#clock.start(this.#reportNetwork, 1000);
  }

  #reportNetwork = () => this.#emit('netInfo.networkStatusDidChange', this.#network.state);

  /**
   * Takes the phone's connection away or gives it back. An app in the background hears of a new
   * connection only a second after the return.
   */
  async setOnline(isOnline: boolean): Promise<void> {
    this.#network.setOnline(isOnline);
    if (this.#isActive || !isOnline) this.#reportNetwork();
    await this.pass(1000);
  }

  async lock(): Promise<void> {
    this.#setActive(false);
    await this.pass(1000);
  }

  async unlock(): Promise<void> {
    this.#setActive(true);
    await this.pass(1000);
  }

  /** Locks the phone for a while. */
  async lockFor(milliseconds: number): Promise<void> {
    await this.lock();
    await this.pass(milliseconds);
    await this.unlock();
  }

  /** Locks an iPhone while nothing plays, so that it suspends the app, whose websocket then dies. */
  async suspendFor(milliseconds: number): Promise<void> {
    await this.lock();
    this.#suspension.lock();
    this.#network.loseSockets();
    await this.pass(milliseconds);
    this.#suspension.unlock();
    await this.unlock();
  }

  /** Locks the phone for so long that its router forgets the websockets, without a word to the app. */
  async lockOvernight(): Promise<void> {
    await this.lock();
    this.#network.loseSockets();
    await this.pass(8 * 60 * 60 * 1000);
    await this.unlock();
  }

  /** Leaves the app for so long that Android cuts off its connections, and comes back. */
  async leaveForMinutes(): Promise<void> {
    this.#setActive(false);
    await this.pass(10_000);
    this.#network.cutOff();
    await this.pass(10_000);
    this.#setActive(true);
    await this.pass(1000);
  }

  /**
   * Android replaces the activity while JavaScript keeps running, as after a change of language. The
   * new surface starts before the old one stops.
   */
  async replaceActivity(): Promise<void> {
    const surface = this.#surface;
    this.#setActive(false);
    this.#closeAlert('dismiss');
    this.#startSurface();
    this.#setActive(true);
    await this.pass(100);
    this.#app.RN$stopSurface(surface);
    await this.pass(1000);
  }

  /** The user swipes the app away while it plays, so that JavaScript keeps running. */
  async closeActivity(): Promise<void> {
    this.#setActive(false);
    this.#app.RN$stopSurface(this.#surface);
    await this.pass(1000);
  }

  /** Opens the closed app by a link. On iOS our own native module reports it. */
  async openActivity(link: string): Promise<void> {
    this.#startSurface();
    await this.followLink(link);
  }

  /** Comes back to the app by a link in another one. */
  async followLink(link: string): Promise<void> {
    if (this.#system === 'android') this.#link = link;
    else this.#emit('url', { url: link });
    this.#setActive(true);
    await this.pass(1000);
  }

  /** Ends the app. */
  end(): void {
    this.#network.loseSockets();
  }
}

/** The system's report of a press on a notification. */
const pressOn = (identifier: string) => ({
  notification: { date: 0, request: { identifier, trigger: null, content: { data: {} } } },
});

const tabs: Stop[] = ['Feed', 'Library', 'Search', 'Alerts', 'Profile'];

/**
 * The packages for animations and gestures run functions in the phone's UI thread. Here those never
 * run, so an animated value keeps its first value.
 */
const animations = new Proxy(
  {},
  { get: (_, name) => () => (String(name).startsWith('create') ? {} : undefined) },
);
