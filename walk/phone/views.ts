import type { Clock } from './clock';
import { TextFields } from './textFields';

/** A native view, as React Native describes it. */
export interface View {
  tag: number;
  kind: string;
  props: Record<string, unknown>;
  children: View[];
  /** React's side of the view, which receives its events. */
  instance: unknown;
}

type SendEvent = (instance: unknown, type: string, event: object) => void;
type Measured = (...numbers: number[]) => void;

export const screenSize = { width: 412, height: 892 };

/** Views that fill the screen; all others count as rows. There is no layout engine here. */
const isTall = ({ kind, props }: View) =>
  /ScrollView|Pager|Screen|SafeArea/.test(kind) || props.flex === 1;

const sizeOf = (view: View) => ({
  x: 0,
  y: 0,
  width: screenSize.width,
  height: isTall(view) ? screenSize.height : 60,
});

/** A view and those in it, in the order in which they are drawn, without what `isIn` leaves out. */
export function viewsIn(view: View, isIn = (_: View) => true, found: View[] = []): View[] {
  if (isIn(view)) {
    found.push(view);
    for (const child of view.children) viewsIn(child, isIn, found);
  }
  return found;
}

/** React's numbers for the priority of an event. */
const priorities = { discrete: 1, continuous: 4, default: 16, idle: 32 };

/**
 * The renderer's native side. React never changes a view: it clones the changed ones, and commits
 * the new tree of a surface as a whole.
 */
export class Views {
  /** The committed trees, by surface. */
  #surfaces = new Map<number, View[]>();
  /** React's side of each view's parent, by the view's tag. */
  #parents = new Map<number, unknown>();
  /** The views that were created since the last commit. */
  #created: View[] = [];
  readonly fields = new TextFields();
  /** How often React has changed the screen. */
  commits = 0;
  /** The view that the app last moved a screen reader's focus to. */
  focused: View | undefined;
  #sendEvent: SendEvent = () => {};
  #clock: Clock;

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  get all(): View[] {
    return [...this.#surfaces.values()].flat();
  }

  /** Sends an event to a view, as one of the user's, which React renders at once. */
  send(view: View, type: string, event: object = {}): void {
    this.#sendEvent(view.instance, type, { target: view.tag, ...event });
  }

  #create = (
    tag: number,
    kind: string,
    _: number,
    props: View['props'] | null,
    instance: unknown,
  ): View => {
    const view = { tag, kind, props: { ...props }, instance, children: [] };
    this.#created.push(view);
    return view;
  };

  #commit = (surface: number, views: View[]): void => {
    this.#surfaces.set(surface, views);
    this.fields.update(views);
    this.commits += 1;
    const created = this.#created.splice(0);
    // The phone lays the views out and loads their pictures after the commit.
    this.#clock.start(() => {
      for (const view of created) {
        if (view.props.onLayout) this.send(view, 'topLayout', { layout: sizeOf(view) });
        if (/Image/.test(view.kind) && view.props.onLoad) {
          this.send(view, 'topLoad', { source: { uri: '', width: 100, height: 100 } });
        }
      }
    });
  };

  /** What the script calls `nativeFabricUIManager`. */
  readonly manager = {
    createNode: this.#create,
    cloneNodeWithNewProps: (view: View, props: object): View => ({
      ...view,
      props: { ...view.props, ...props },
    }),
    cloneNodeWithNewChildren: (view: View): View => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: object): View => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    appendChild: (parent: View, child: View) => {
      parent.children.push(child);
      this.#parents.set(child.tag, parent.instance);
      return parent;
    },
    createChildSet: (): View[] => [],
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: this.#commit,

    registerEventHandler: (sendEvent: SendEvent) => {
      this.#sendEvent = sendEvent;
    },
    unstable_DefaultEventPriority: priorities.default,
    unstable_DiscreteEventPriority: priorities.discrete,
    unstable_ContinuousEventPriority: priorities.continuous,
    unstable_IdleEventPriority: priorities.idle,
    unstable_getCurrentEventPriority: () => priorities.discrete,

    dispatchCommand: (view: View, command: string, values: [number, string | null]) => {
      if (command === 'setTextAndSelection') this.fields.setText(view, ...values);
      if (command === 'focus') this.send(view, 'topFocus');
      if (command === 'blur') this.send(view, 'topBlur');
    },
    configureNextLayoutAnimation: (_: object, done: () => void) => this.#clock.start(done),
    findShadowNodeByTag_DEPRECATED: () => null,
    sendAccessibilityEvent: (view: View, event: string) => {
      if (event === 'focus') this.focused = view;
    },
    setIsJSResponder: () => {},
  };

  /** The native module behind the measuring methods of React Native's elements. */
  readonly dom = {
    linkRootNode: (tag: number) => ({ tag }),
    getParentNode: ({ tag }: View) => this.#parents.get(tag),
    isConnected: () => true,
    measure: (view: View, done: Measured) => {
      const { x, y, width, height } = sizeOf(view);
      done(x, y, width, height, x, y);
    },
    measureInWindow: (view: View, done: Measured) => done(...Object.values(sizeOf(view))),
    measureLayout: (view: View, _: View, __: () => void, done: Measured) =>
      done(...Object.values(sizeOf(view))),
    getBoundingClientRect: (view: View) => Object.values(sizeOf(view)),
    setNativeProps: () => {},
  };
}
