import type { CogMenuData } from './CogMenuModal';
import { cogModalTypes, showModal } from './ModalHost';

export type Menu = NonNullable<CogMenuData['menu']>;

/** Shows an action sheet with these entries and "Cancel". */
export const showMenu = (menu: Menu): void =>
  showModal(cogModalTypes.cogMenu, { type: 'MENU', menu });
