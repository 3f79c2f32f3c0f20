import type { CogMenuData } from './CogMenuModal';
import { cogModalTypes, showModal } from './ModalHost';

export type Menu = NonNullable<CogMenuData['menu']>;

/** Offers these entries in a sheet, with "Cancel" below them. */
export const showMenu = (menu: Menu): void =>
  showModal(cogModalTypes.cogMenu, { type: 'MENU', menu });
