import type { ScreenGroup } from './createScreenGroup';
import * as groups from './screenGroups';

/** The groups that exist only while somebody is logged in, in the order in which the root stack holds them. */
const PRIVATE_GROUPS = [
  'BALANCE_WALLET_SCREENS_GROUP_KEY',
  'BUY_SCREENS_GROUP_KEY',
  'CASH_IN_SCREENS_GROUP_KEY',
  'CASH_OUT_SCREENS_GROUP_KEY',
  'COMMON_SCREENS_GROUP_KEY',
  'DEFI_SCREEN_GROUP_KEY',
  'LENS_SCREENS_GROUP_KEY',
  'ONBOARDING_SCREENS_GROUP_KEY',
  'PAYMENTS_SCREENS_GROUP_KEY',
  'RECEIVE_SCREENS_GROUP_KEY',
  'SELL_SCREENS_GROUP_KEY',
  'SEND_SCREENS_GROUP_KEY',
  'SWAP_SCREENS_GROUP_KEY',
  'TAG_SCREENS_GROUP_KEY',
  'TRADE_SCREEN_GROUP_KEY',
  'CARD_SCREENS_GROUP_KEY',
  'ZQD_GROUP_SCREENS_KEY',
  'UMA_SCREENS_GROUP_KEY',
  'QUESSA_UPGRADE_SCREENS_GROUP_KEY',
  'BANK_ACCOUNT_GROUP_SCREENS_KEY',
  'QUESSA_GROUP_SCREENS_KEY',
  'PRICE_ALERT_SCREENS_GROUP_KEY',
  'COUNT_DOWN_LANDING_SCREENS_GROUP_KEY',
  'MENU_SCREENS_GROUP_KEY',
];
const PUBLIC_GROUPS = ['NOT_LOGGED_SCREENS_GROUP_KEY'];
const SHARED_GROUPS = ['SHARED_SCREENS_GROUP_KEY'];

const registered = new Map<string, ScreenGroup>(Object.values(groups).map((group) => [group.key, group]));

const inOrder = (keys: string[]): ScreenGroup[] =>
  keys.flatMap((key) => {
    const group = registered.get(key);
    return group ? [group] : [];
  });

export const PrivateScreens = () => inOrder(PRIVATE_GROUPS);
export const PublicScreens = () => inOrder(PUBLIC_GROUPS);
export const ShareStackScreens = () => inOrder(SHARED_GROUPS);

const findScreen = (groups: ScreenGroup[], name: string) =>
  groups.flatMap(({ screens }) => screens).find((screen) => screen.name === name);

/** The screen of a route and who may see it; nothing while its group isn't registered. */
export function findRoute(name: string) {
  const ofUser = findScreen(PrivateScreens(), name);
  const screen = ofUser ?? findScreen([...PublicScreens(), ...ShareStackScreens()], name);
  return (
    screen && { component: screen.component, access: ofUser ? ('signedIn' as const) : ('everyone' as const) }
  );
}

export async function preloadRoute(name: string): Promise<void> {
  await findRoute(name)?.component.preload();
}
