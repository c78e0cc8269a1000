import { Linking } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { MenuItem } from '@/store/slices/menu';
import { useAppDispatch } from '@/store/useAppDispatch';
import { logEvent } from '../analytics';
import { actionEvent } from '../analyticsEvents';
import { openPath } from '../links';
import { openScreen } from '../navigation';
import { useActionOperations } from '../operations';
import { requireValidation } from '../validationPrompt';
import {
  getMenuSections,
  getSpecialEntry,
  isItemOffered,
  KEY_DIVIDER_NESTED_SCREEN,
  MENU_OPERATIONS,
} from './menuModel';
import { currentMenuABType, getHomeMenu } from './menuService';

type MenuRedirect = Readonly<Record<string, { onPress: (value: string) => unknown }>>;

interface MenuPress {
  item: MenuItem;
  /** The first part of the analytics event's name. The item's name follows. */
  labelEvents?: string;
  paramsEvents?: Record<string, unknown>;
  /** What a press does, by the type of the entry. A caller may add types of its own. */
  menuRedirect?: MenuRedirect;
}

export const menuRedirectDefault: MenuRedirect = {
  redirect: { onPress: openPath },
  screen: { onPress: (name) => openScreen(name) },
  web: { onPress: (address) => Linking.openURL(address).catch(() => undefined) },
  nested: {
    onPress: (value) => {
      const [name = '', screen] = value.split(KEY_DIVIDER_NESTED_SCREEN);
      openScreen(name, { screen });
    },
  },
};

/** The menu that the server sends, and what a press on one of its entries does. */
export function useMenuHook() {
  const dispatch = useAppDispatch();
  const menuState = useSelector(({ menu }: RootState) => menu);
  const operations = useActionOperations();
  const menuABType = currentMenuABType();

  const handlerOnPress = ({
    item,
    labelEvents = 'select_menu',
    paramsEvents = {},
    menuRedirect = menuRedirectDefault,
  }: MenuPress) => {
    const { type = '', value = '' } = item.callToAction ?? {};
    logEvent(actionEvent(`${labelEvents}_${item.name}`, { ...paramsEvents }));
    const openItem = () => {
      const operation = MENU_OPERATIONS[value];
      const openSpecialEntry = getSpecialEntry(value);
      if (operation) operations.begin(operation);
      else if (openSpecialEntry) openSpecialEntry();
      else menuRedirect[type]?.onPress(value);
    };
    if (item.schema === 'FULL') dispatch(requireValidation('full', openItem));
    else openItem();
  };

  return {
    menuABType,
    menu: menuState.menu ?? [],
    navbar: menuState.navbar ?? [],
    getHomeMenu,
    getMenu: () => getMenuSections(menuState, menuABType),
    isItemOffered: (item: MenuItem) => isItemOffered(item, operations.isOperationOffered),
    handlerOnPress,
    menuRedirectDefault,
  };
}
