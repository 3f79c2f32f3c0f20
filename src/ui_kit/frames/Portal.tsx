import {
  createContext,
  Fragment,
  type ReactNode,
  useCallback,
  useContext,
  useId,
  useLayoutEffect,
  useState,
} from 'react';

/** Sets what the host renders for one portal; `null` removes it. */
type SetContent = (id: string, content: ReactNode) => void;

const Host = createContext<SetContent | null>(null);

/** Wraps a page, and renders the content of the page's portals after it. */
export function PortalHost({ children }: { children: ReactNode }) {
  const [contents, setContents] = useState<Record<string, ReactNode>>({});
  const setContent = useCallback<SetContent>((id, content) => {
    setContents((all) => {
      const { [id]: _, ...others } = all;
      return content === null ? others : { ...all, [id]: content };
    });
  }, []);

  return (
    <>
      <Host value={setContent}>{children}</Host>
      <Host value={null}>
        {Object.entries(contents).map(([id, content]) => (
          <Fragment key={id}>{content}</Fragment>
        ))}
      </Host>
    </>
  );
}

/**
 * Renders its children at the root of the page; a portal inside another portal renders them in
 * place. Touches travel along the React tree, even into a `Modal`, so a list around a sheet could
 * otherwise capture the sheet's taps.
 *
 * The children get new props one commit late, which makes a controlled `TextInput` reset its text.
 * Keep a field's state inside the portal.
 */
export function Portal({ children }: { children: ReactNode }) {
  const setContent = useContext(Host);
  const id = useId();
  useLayoutEffect(() => setContent?.(id, children), [setContent, id, children]);
  useLayoutEffect(() => () => setContent?.(id, null), [setContent, id]);
  return setContent ? null : children;
}
