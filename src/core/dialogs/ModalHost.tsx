import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { keysAsValues } from '../constants/keysAsValues';
import { appWindow, useIsOnTop } from '../device/topWindow';
import { useCloseOnUncover } from '../navigation/uncover';
import { type CogMenuData, CogMenuModal } from './CogMenuModal';
import { type CogOptionData, CogOptionModal } from './CogOptionModal';
import { useDialogKeys } from './useDialogKeys';

export const cogModalTypes = keysAsValues('cogMenu', 'cogOption');

type ActiveModal =
  | { kind: typeof cogModalTypes.cogMenu; data?: CogMenuData }
  | { kind: typeof cogModalTypes.cogOption; data?: CogOptionData };

interface Host {
  /** The current dialog. Without `data` it counts as open but renders nothing. */
  active: ActiveModal | null;
  render: (active: ActiveModal | null) => void;
}

/** Milliseconds between closing a dialog and showing its replacement. */
const replacementTime = 500;

let host: Host | null = null;

const setActive = (active: ActiveModal | null) => {
  if (!host) return;
  host.active = active;
  host.render(active);
};

/** Shows a dialog, after closing any that is open. */
export function showModal<Kind extends ActiveModal['kind']>(
  kind: Kind,
  data?: Extract<ActiveModal, { kind: Kind }>['data'],
): void {
  if (!host) return;
  const wait = host.active ? replacementTime : 0;
  if (host.active) removeModal();
  setTimeout(() => setActive({ kind, data } as ActiveModal), wait);
}

export const removeModal = (): void => setActive(null);

/** Closes the dialog that was opened with `data`, unless another dialog has replaced it. */
export function removeOwnModal(data: ActiveModal['data']): void {
  if (host?.active?.data === data) removeModal();
}

/** Handles the back button: closes a menu, but not an option dialog. True if either was open. */
export function backFromModal(): boolean {
  const active = host?.active;
  if (active?.kind === cogModalTypes.cogMenu) removeModal();
  return Boolean(active?.data);
}

const Active = createContext<ActiveModal | null>(null);

/** Wraps the whole app and renders the current dialog above it. */
export function ModalHost({ children }: { children: ReactNode }) {
  const [active, render] = useState<ActiveModal | null>(null);
  useCloseOnUncover(active?.kind === cogModalTypes.cogMenu, removeModal);

  // A layout effect, because the effects of pages that mount together with the host may show dialogs.
  useLayoutEffect(() => {
    const own: Host = { active: null, render };
    host = own;
    return () => {
      // When Android recreates its activity, the next host has mounted by now.
      if (host === own) host = null;
    };
  }, []);

  return (
    <Active value={active}>
      <DialogLayer windowID={appWindow}>{children}</DialogLayer>
    </Active>
  );
}

/** Wraps a window's content, and renders the dialog above it while that window is the topmost. */
export function DialogLayer({ windowID, children }: { windowID: string; children: ReactNode }) {
  const active = useContext(Active);
  const isOpen = useIsOnTop(windowID) && Boolean(active?.data);
  const { below, above } = useDialogKeys(isOpen, backFromModal);

  return (
    <View style={styles.host}>
      <View aria-hidden={isOpen} id={windowID} ref={below} style={styles.host}>
        {children}
      </View>
      {isOpen && active && (
        <View accessibilityViewIsModal ref={above} style={StyleSheet.absoluteFill} tabIndex={-1}>
          <Dialog active={active} />
        </View>
      )}
    </View>
  );
}

function Dialog({ active }: { active: ActiveModal }) {
  return active.kind === cogModalTypes.cogMenu ? (
    <CogMenuModal setDisplayModal={removeModal} {...active.data} />
  ) : (
    <CogOptionModal {...active.data} />
  );
}

const styles = StyleSheet.create({ host: { flex: 1 } });
