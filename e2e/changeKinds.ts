import type { Locator, Page } from '@playwright/test';
import type { Stop, StopParams } from '../walk/stops';
import type { DemoService } from './demoService';
import { openRoute, shown, shownButton } from './steps';

/** What `changes.spec.ts` puts every change through. */
export type Situation =
  | 'slow, then the opposite'
  | 'slow, then the editor again'
  | 'double tap'
  | 'slow double tap'
  | 'Back before the answer'
  | 'connection lost'
  | 'refused'
  | 'response lost'
  | 'restart';

/**
 * Something on the server that the user can change: how to change it on the screens, and how to read
 * the result there and on the server. `State` is whatever a change makes different.
 */
export interface Change<State = unknown> {
  /** The writes that the next wish sends, as the log names them, without "v2/". */
  sends(state: State): string[];
  /** Opens the page that shows the state. `reopen` returns to the same subject. */
  open: (page: Page, service: DemoService) => Promise<unknown>;
  reopen: (page: Page) => Promise<unknown>;
  isOpen: (page: Page) => Promise<boolean>;
  /** Does all but the last tap of a wish, and returns the control for that one. */
  prepare: (page: Page, wish: string) => Promise<Locator>;
  /** Closes what `prepare` has opened. */
  close?: (page: Page) => Promise<unknown>;
  /** Opens the editor of a text, and returns the text in it. */
  edit?: (page: Page) => Promise<string>;
  read: Reader<State>;
  /** The state after a wish. */
  next(state: State, wish: string): State;
  /** Whether the open page shows the state. */
  shows(page: Page, state: State): Promise<boolean>;
  /** Repeated taps count, as on a switch or a heart. Elsewhere a double tap is one wish. */
  isSwitch?: boolean;
  /** Sent twice, it would be there twice. */
  isNew?: boolean;
  /** Its screen has no way back, and no other wish. */
  isFinal?: boolean;
  /** The state that protects somebody, so that the wish for it has to outlast a restart. */
  protects?: State;
}

export type Reader<State> = (service: DemoService) => Promise<State>;

/** A page, with its params if they aren't those of `walk/stops.ts`. */
export type Params = { [Name in Stop]: [Name, StopParams[Name]?] }[Stop];

export interface Subject<State> {
  /** The page that shows the state. */
  at: Params;
  read: Reader<State>;
  /** For `enter`. */
  name?: string;
}

/** What the rows of all kinds have in common. Either `at` and `read` are given, or `on`. */
interface Row<State> extends Partial<Subject<State>> {
  sends: string[];
  /** Makes a new subject for each test. */
  on?: (service: DemoService) => Promise<Subject<State>>;
  /** Does what has to be done on the screens before the page opens. */
  before?: (page: Page) => Promise<unknown>;
  /** Leads from the page to its part with the control. */
  enter?: (page: Page, name: string) => Promise<unknown>;
  protects?: State;
}

const openPage = (page: Page, [stop, params]: Params) => openRoute(page, stop, params as never);

function basis<State>({ at, read, on, before, enter, sends, protects }: Row<State>) {
  let subject = { at, read } as Subject<State>;
  const reopen = async (page: Page) => {
    await openPage(page, subject.at);
    await enter?.(page, subject.name ?? '');
  };
  return {
    sends: () => sends,
    protects,
    open: async (page: Page, service: DemoService) => {
      if (on) subject = await on(service);
      await before?.(page);
      await reopen(page);
    },
    reopen,
    isOpen: (page: Page) => shown(page, subject.at[0]).isVisible(),
    read: (service: DemoService) => subject.read(service),
  };
}

type Name = string | RegExp;

interface Toggle extends Row<boolean> {
  /** The writes of the way back, if they are others. */
  undo?: string[];
  /** The button that opens the menu with the control. */
  menu?: string;
  /** The name of a switch, or the names of a button: before the change and after it. */
  control: string | [before: Name, after: Name];
  isHeart?: boolean;
}

export function toggle({ control, menu, undo, isHeart, ...row }: Toggle) {
  const find = (page: Page, isSet: boolean) =>
    typeof control === 'string'
      ? page
          .getByRole('switch', { name: control, exact: true, checked: isSet })
          .filter({ visible: true })
          .first()
      : shownButton(page, control[Number(isSet)] ?? '').first();
  const openMenu = async (page: Page) => {
    if (!menu) return;
    const sheet = page.getByTestId('cog-menu');
    // The last one may still be closing, and would take the tap.
    await sheet.waitFor({ state: 'hidden' });
    await shownButton(page, menu).first().click();
    await sheet.waitFor();
  };

  return {
    ...basis(row),
    isSwitch: isHeart ?? typeof control === 'string',
    sends: (state) => (state && undo ? undo : row.sends),
    prepare: async (page) => {
      await openMenu(page);
      return find(page, false).or(find(page, true)).first();
    },
    next: (state) => !state,
    shows: async (page, state) => {
      await openMenu(page);
      const isShown = await find(page, state).isVisible();
      if (menu) await shownButton(page, 'Cancel').click();
      return isShown;
    },
  } satisfies Change<boolean>;
}

/** The texts of the running test, which no other test writes. */
export const words: [first: string, second: string] = ['', ''];

let count = 0;
export function chooseWords() {
  count++;
  // Some fields take only letters.
  const letters = [...String(count)].map((digit) => 'abcdefghij'[Number(digit)]).join('');
  words.splice(0, 2, `Uno ${letters}`, `Duo ${letters}`);
}

interface Writing<State> extends Row<State> {
  /** The page above that has the field. */
  editor?: Params;
  /** The button that opens a sheet with the field. */
  sheet?: string;
  field: string;
  /** Another field that has to be filled in. */
  other?: string;
  send: string;
  /** Turns a word into what the field takes. */
  write?: (word: string) => string;
  /** The texts never appear on the user's own screens. */
  isElsewhere?: boolean;
}

const fieldIn = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).last();

function writing<State>(form: Writing<State>) {
  const { editor, sheet, field, other, send, write = String, isElsewhere, ...row } = form;
  const close = async (page: Page) => {
    const cancel = shownButton(page, 'Cancel');
    // It may be closing by itself.
    if (await cancel.isVisible()) await cancel.click({ timeout: 3000 }).catch(() => {});
    if (!editor || !(await shown(page, editor[0]).isVisible())) return;
    await shownButton(page, 'Back').last().click();
    await shown(page, editor[0]).waitFor({ state: 'hidden' });
  };
  const edit = async (page: Page) => {
    await close(page);
    if (editor) await openPage(page, editor);
    if (sheet) await shownButton(page, sheet).first().click();
    return fieldIn(page, field).inputValue();
  };
  return {
    ...basis(row),
    edit,
    close,
    prepare: async (page: Page, wish: string) => {
      await edit(page);
      if (other) await fieldIn(page, other).fill('Anything');
      await fieldIn(page, field).fill(write(wish));
      return shownButton(page, send).last();
    },
    showsText: async (page: Page, text: string) =>
      isElsewhere || page.getByText(text).filter({ visible: true }).first().isVisible(),
  };
}

/** A text that replaces the one before it. */
export function text(form: Writing<string>) {
  const { showsText, ...rest } = writing(form);
  const { write = String } = form;
  return { ...rest, next: (_, wish) => write(wish), shows: showsText } satisfies Change<string>;
}

/** A text that joins the ones before it. Only this test's `words` count. */
export function newText(form: Writing<string[]>) {
  const { showsText, edit: _, ...rest } = writing(form);
  return {
    ...rest,
    // Nobody can ask the service for what only others see.
    isNew: !form.isElsewhere,
    read: async (service) =>
      (await rest.read(service)).filter((text) => words.includes(text)).sort(),
    next: (texts, wish) => [...texts, wish].sort(),
    shows: async (page, texts) => {
      const areShown = await Promise.all(texts.map((text) => showsText(page, text)));
      return areShown.every(Boolean);
    },
  } satisfies Change<string[]>;
}

interface Act extends Row<boolean> {
  menu?: string;
  control: Name;
  /** The button of the question that follows. */
  confirm?: string;
  /** The page doesn't show the result, or closes after it. */
  isElsewhere?: boolean;
}

/** Something that can't be taken back where it is done. */
export const act = ({ menu, control, confirm, isElsewhere, ...row }: Act) =>
  ({
    ...basis(row),
    isFinal: true,
    prepare: async (page) => {
      if (menu) await shownButton(page, menu).first().click();
      const button = shownButton(page, control).first();
      // Brings the buttons into sight that a row shows only after a swipe.
      await button.focus();
      if (!confirm) return button;
      await button.click();
      return shownButton(page, confirm).first();
    },
    next: () => true,
    shows: async (page, isDone) => {
      if (isDone && isElsewhere) return true;
      const start = shownButton(page, menu ?? control).first();
      return (await start.isVisible()) !== isDone;
    },
  }) satisfies Change<boolean>;

/** A choice between two values, the first and the second wish. */
export const choice = <State>(
  row: Row<State> & Pick<Change<State>, 'prepare' | 'shows'> & { values: [State, State] },
) =>
  ({
    ...basis(row),
    prepare: row.prepare,
    next: (_, wish) => row.values[wish === words[0] ? 0 : 1],
    shows: row.shows,
  }) satisfies Change<State>;
