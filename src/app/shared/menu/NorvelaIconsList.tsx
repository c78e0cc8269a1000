import type { Theme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import type { Drawing } from '@/assets/drawings/drawing';
import * as menuIcons from '@/assets/drawings/menuIcons';
import * as settingsIcons from '@/assets/drawings/settingsIcons';

interface ListedIcon {
  render: (theme: Theme, size?: number) => ReactNode;
}

const inText = (Icon: Drawing): ListedIcon => ({
  render: (theme, size) => <Icon fill={theme.textColor.primary} width={size} height={size} />,
});
const inOwnColours = (Icon: Drawing): ListedIcon => ({
  render: (_theme, size) => <Icon width={size} height={size} />,
});

/** The drawings that a server can choose by name, before those of the design system. */
export const NorvelaIconsList: Readonly<Record<string, ListedIcon>> = {
  orvane: inText(menuIcons.MenuDoorOpen),
  zeltoCard: inText(menuIcons.MenuCreditCard),
  trade: inText(menuIcons.MenuCandlestickChart),
  social: inText(menuIcons.MenuSocial),
  accountUsd: inText(menuIcons.MenuAccountUsd),
  dapps: inText(menuIcons.MenuDapps),
  defi: inText(menuIcons.MenuDefi),
  myOrders: inText(menuIcons.MenuMyOrders),
  nfts: inText(menuIcons.MenuNfts),
  prices: inText(menuIcons.MenuPrices),
  ArrowDownward: inText(menuIcons.ArrowDownward),
  Plus: inText(menuIcons.Plus),
  ArrowForward: inText(menuIcons.ArrowForward),
  SwapHor: inText(menuIcons.SwapHor),
  SwapVert: inText(menuIcons.SwapVert),
  Three: inText(menuIcons.Three),
  Uma: inText(menuIcons.Uma),
  FinanceMode: inText(menuIcons.FinanceMode),
  ArrowOutward: inText(menuIcons.ArrowOutward),
  ArrowOutwardHigh: inText(menuIcons.ArrowOutwardHigh),
  CashIn: inText(menuIcons.CashIn),
  PersonGreen: inOwnColours(settingsIcons.PersonGreen),
  PersonGray: inOwnColours(settingsIcons.PersonGray),
  Send: {
    render: (theme, size) => <settingsIcons.Send fill={theme.stroke.primary} width={size} height={size} />,
  },
  SendDisabled: inOwnColours(settingsIcons.SendDisabled),
  Top: inOwnColours(settingsIcons.IconTop),
};
