import { type AppAction, createSliceReducer } from '../slice';
import type { FeatureFlag } from './features';

/** A section or an item of the menu, or an entry of the navigation bar, as the server defines them. */
export interface MenuItem {
  name?: string;
  /** Translation key. */
  title?: string;
  icon?: string;
  iconUrl?: string;
  enabled?: boolean;
  /** "FULL" if the item requires a fully validated account. */
  schema?: string;
  callToAction?: { type?: string; value?: string };
  children?: MenuItem[];
}

/** A list is absent if the server's response lacked it. */
export interface MenuState {
  menu?: MenuItem[];
  navbar?: MenuItem[];
  features?: FeatureFlag[];
}

const MenuActionTypes = {
  SetMenuInfo: 'SET_MENU_INFO',
  ResetMenuInfo: 'RESET_MENU_INFO',
} as const;

export const setMenuInfo = (info: MenuState): AppAction => ({
  type: MenuActionTypes.SetMenuInfo,
  payload: { ...info },
});

export const resetMenuInfo = (): AppAction => ({ type: MenuActionTypes.ResetMenuInfo });

const initialState: MenuState = { menu: [], navbar: [], features: [] };

export const menu = createSliceReducer(initialState, ({ setFromPayload }) => ({
  [MenuActionTypes.SetMenuInfo]: setFromPayload('menu', 'navbar', 'features'),
  [MenuActionTypes.ResetMenuInfo]: () => initialState,
}));
