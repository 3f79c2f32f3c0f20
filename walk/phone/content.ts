import { type PageContent, sharedChromeIDs } from '../verdict';
import { type View, viewsIn } from './views';

export const isShown = ({ props }: View) => props.display !== 'none';

const textOf = ({ kind, props }: View) => (kind === 'RCTRawText' ? String(props.text) : '');

/** A view's accessible name. */
export const nameOf = (view: View): string =>
  String(view.props.accessibilityLabel ?? viewsIn(view).map(textOf).join('')).trim();

/** React's node of a view, with the component's props. */
interface Fiber {
  memoizedProps: { onPress?: unknown } | null;
  return: Fiber | null;
}

/** The code that runs when a control is pressed. It is the same for all rows of a list. */
export function handlerOf(view: View): string {
  let code = '';
  for (let fiber = view.instance as Fiber | null; fiber; fiber = fiber.return) {
    if (typeof fiber.memoizedProps?.onPress === 'function') code += fiber.memoizedProps.onPress;
  }
  return code;
}

function isLoading({ kind, props }: View): boolean {
  const isSpinner = /ActivityIndicator|ProgressBar/.test(kind) && props.animating !== false;
  const isEndless = props.role === 'progressbar' && !props.accessibilityValue;
  const { busy = false } = (props.accessibilityState ?? {}) as { busy?: boolean };
  return isSpinner || isEndless || busy || props.testID === 'placeholder';
}

export function contentOf(page: View): PageContent {
  const views = viewsIn(
    page,
    (view) => isShown(view) && !sharedChromeIDs.includes(String(view.props.testID)),
  );
  return {
    texts: views.map(textOf).filter((text) => text.trim()),
    placeholders: views
      .filter(isLoading)
      .map(({ kind, props }) => String(props.accessibilityLabel ?? props.testID ?? kind)),
  };
}
