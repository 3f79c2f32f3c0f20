import { isShown, nameOf } from './content';
import type { System } from './reactNativeModules';
import { type View, type Views, viewsIn } from './views';

interface Props {
  accessible?: boolean;
  focusable?: boolean;
  role?: string;
  accessibilityRole?: string;
  accessibilityLabel?: string;
  accessibilityState?: { checked?: boolean };
  accessibilityValue?: { text?: string };
  accessibilityElementsHidden?: boolean;
  accessibilityViewIsModal?: boolean;
  importantForAccessibility?: string;
  onAccessibilityTap?: boolean;
}

const propsOf = ({ props }: View) => props as Props;

const isText = ({ kind }: View) => /^(RCTText|Paragraph|RCTSelectableText)$/.test(kind);
const isTextField = ({ kind }: View) => /TextInput/.test(kind);
/** A sheet has a window of its own, which an iPhone keeps after the sheet has closed. */
const isWindow = ({ kind, props }: View) => /ModalHost/.test(kind) && props.visible !== false;

/** Of the roles that the app uses, those that React Native passes on in some form. */
const spokenRoles = {
  android:
    /^(adjustable|alert|button|checkbox|heading|img|link|radio|radiogroup|slider|switch|tab|tablist|timer)$/,
  ios: /^(adjustable|button|checkbox|heading|img|link|radio|switch)$/,
};

interface Stop {
  view: View;
  name: string;
  role: string;
}

/**
 * VoiceOver or TalkBack on a phone. It reads the native props as React Native's Objective-C, C++ and
 * Kotlin do, but doesn't know where a view is: what is scrolled out of sight counts as reachable.
 */
export class ScreenReader {
  readonly #system: System;
  readonly #views: Views;
  readonly #touch: (view: View) => Promise<void>;

  constructor(system: System, views: Views, touch: (view: View) => Promise<void>) {
    this.#system = system;
    this.#views = views;
    this.#touch = touch;
  }

  /** What a user hears when swiping through the whole screen: "Bookmark, switch, checked". */
  get stops(): string[] {
    return this.#stops.map(({ view, name, role }) => {
      const { checked } = propsOf(view).accessibilityState ?? {};
      const state = checked === undefined ? '' : checked ? 'checked' : 'not checked';
      return [name, role, state].filter(Boolean).join(', ');
    });
  }

  /** The name of what the app has moved the focus to: in a container, that is its first stop. */
  get focus(): string | undefined {
    const target = this.#views.focused;
    return target && this.#stopsIn(target)[0]?.name;
  }

  /** What an adjustable control says about its position. */
  valueOf(name: string): string | undefined {
    return propsOf(this.#find(name).view).accessibilityValue?.text;
  }

  /** A double tap. If the view doesn't handle it, the system touches the view. */
  async activate(name: string): Promise<void> {
    const { view } = this.#find(name);
    const { onAccessibilityTap, focusable } = propsOf(view);
    if (this.#system === 'ios' && onAccessibilityTap) this.#views.send(view, 'topAccessibilityTap');
    else if (this.#system === 'android' && focusable) this.#views.send(view, 'topClick');
    else await this.#touch(view);
  }

  /** A swipe up or down, which changes an adjustable control by one step. */
  async adjust(name: string, actionName: 'increment' | 'decrement'): Promise<void> {
    const { view, role } = this.#find(name);
    const isAdjustable = role === 'adjustable' || (this.#system === 'android' && role === 'slider');
    if (!isAdjustable) throw new Error(`"${name}" is no adjustable control`);
    this.#views.send(view, 'topAccessibilityAction', { actionName });
  }

  #find(name: string): Stop {
    const stop = this.#stops.find((each) => each.name === name);
    if (!stop) throw new Error(`"${name}" is not among: ${this.stops.join(' | ')}`);
    return stop;
  }

  get #stops(): Stop[] {
    const roots = this.#views.all;
    const sheet = roots.flatMap((root) => viewsIn(root, isShown)).findLast(isWindow);
    return (sheet ? [sheet] : roots).flatMap((window) => this.#stopsIn(window));
  }

  #stopsIn(view: View, isInStop = false): Stop[] {
    const isIOS = this.#system === 'ios';
    const props = propsOf(view);
    const isHidden = isIOS
      ? props.accessibilityElementsHidden
      : props.importantForAccessibility === 'no-hide-descendants';
    if (isHidden || !isShown(view)) return [];
    if (isText(view)) return this.#stopsOfText(view, isInStop);

    const isStop =
      isTextField(view) ||
      props.accessible ||
      (!isIOS && (props.focusable || (props.accessibilityLabel && !isInStop)));
    // An iPhone's stop hides whatever is inside it; Android's only takes over its texts.
    const inside = isStop && isIOS ? [] : this.#childrenOf(view);
    return [
      ...(isStop ? [this.#stopAt(view)] : []),
      ...inside.flatMap((child) => this.#stopsIn(child, isInStop || Boolean(isStop))),
    ];
  }

  /** A text, then the links inside it. Android knows only the role "link" there. */
  #stopsOfText(text: View, isInStop: boolean): Stop[] {
    const { accessible } = propsOf(text);
    const isStop = this.#system === 'ios' ? accessible : accessible || !isInStop;
    const linkRoles = this.#system === 'ios' ? ['link', 'button'] : ['link'];
    const links = viewsIn(text)
      .filter(({ kind }) => kind === 'RCTVirtualText')
      .map((part) => this.#stopAt(part))
      .filter(({ role }) => linkRoles.includes(role));
    return [...(isStop && nameOf(text) ? [this.#stopAt(text)] : []), ...links];
  }

  #childrenOf({ kind, children }: View): View[] {
    // The other pages of a stack are covered.
    if (/ScreenStack$/.test(kind)) return children.slice(-1);
    const modal = children.filter((child) => propsOf(child).accessibilityViewIsModal);
    return this.#system === 'ios' && modal.length > 0 ? modal : children;
  }

  #stopAt(view: View): Stop {
    const { role, accessibilityRole } = propsOf(view);
    const given = role ?? accessibilityRole ?? '';
    return {
      view,
      name: nameOf(view),
      role: spokenRoles[this.#system].test(given) ? given : '',
    };
  }
}
