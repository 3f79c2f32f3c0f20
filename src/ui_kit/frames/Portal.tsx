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
import { StyleSheet, View } from 'react-native';

interface PortalProps {
  children: ReactNode;
  /** The children cover the page, so screen readers must not reach it. */
  coversPage?: boolean;
}

/** Sets what the host renders for one portal; `null` removes it. */
type SetPortal = (id: string, portal: PortalProps | null) => void;

const Host = createContext<SetPortal | null>(null);

/** Wraps a page, and renders the content of the page's portals after it. */
export function PortalHost({ children }: { children: ReactNode }) {
  const [portals, setPortals] = useState<Record<string, PortalProps>>({});
  const setPortal = useCallback<SetPortal>((id, portal) => {
    setPortals((all) => {
      const { [id]: _, ...others } = all;
      return portal === null ? others : { ...all, [id]: portal };
    });
  }, []);
  const isCovered = Object.values(portals).some(({ coversPage }) => coversPage);

  return (
    <>
      {/* Without `collapsable`, React Native would move all native views whenever it is covered. */}
      <View aria-hidden={isCovered} collapsable={false} style={styles.page}>
        <Host value={setPortal}>{children}</Host>
      </View>
      <Host value={null}>
        {Object.entries(portals).map(([id, portal]) => (
          <Fragment key={id}>{portal.children}</Fragment>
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
export function Portal({ children, coversPage }: PortalProps) {
  const setPortal = useContext(Host);
  const id = useId();
  useLayoutEffect(
    () => setPortal?.(id, { children, coversPage }),
    [setPortal, id, children, coversPage],
  );
  useLayoutEffect(() => () => setPortal?.(id, null), [setPortal, id]);
  return setPortal ? null : children;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
