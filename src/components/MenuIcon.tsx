import { NorvelaSvg, type NorvelaSvgName, useTheme } from '@zelto/norvela';
import type { ComponentType } from 'react';
import type { SvgProps } from 'react-native-svg';
import * as menu from '@/assets/drawings/menuIcons';
import * as settings from '@/assets/drawings/settingsIcons';

/** The application's own drawings that the back end can name. Those in `COLOURED` keep their own colours. */
const TINTED: Readonly<Record<string, ComponentType<SvgProps>>> = {
  orvane: menu.MenuDoorOpen,
  zeltoCard: menu.MenuCreditCard,
  trade: menu.MenuCandlestickChart,
  social: menu.MenuSocial,
  accountUsd: menu.MenuAccountUsd,
  dapps: menu.MenuDapps,
  defi: menu.MenuDefi,
  myOrders: menu.MenuMyOrders,
  nfts: menu.MenuNfts,
  prices: menu.MenuPrices,
  ArrowDownward: menu.ArrowDownward,
  Plus: menu.Plus,
  ArrowForward: menu.ArrowForward,
  SwapHor: menu.SwapHor,
  SwapVert: menu.SwapVert,
  Three: menu.Three,
  Uma: menu.Uma,
  FinanceMode: menu.FinanceMode,
  ArrowOutward: menu.ArrowOutward,
  ArrowOutwardHigh: menu.ArrowOutwardHigh,
  CashIn: menu.CashIn,
  Send: settings.Send,
};
const COLOURED: Readonly<Record<string, ComponentType<SvgProps>>> = {
  PersonGreen: settings.PersonGreen,
  PersonGray: settings.PersonGray,
  SendDisabled: settings.SendDisabled,
  Top: settings.IconTop,
};

interface MenuIconProps {
  /** Name of a drawing in `TINTED` or `COLOURED`, otherwise of an icon of the design system. */
  name?: string;
  /** URL of an SVG. It is used if neither `TINTED` nor `COLOURED` has `name`. */
  uri?: string;
  size: number;
}

/** Icon of a menu entry or an operation, chosen by a name that the back end or the application gives it. */
export function MenuIcon({ name = '', uri, size }: MenuIconProps) {
  const { theme } = useTheme();
  const fill = theme.textColor.primary;
  const Coloured = COLOURED[name];
  if (Coloured) return <Coloured width={size} height={size} />;
  const Tinted = TINTED[name];
  if (Tinted) return <Tinted width={size} height={size} fill={fill} />;
  return <NorvelaSvg name={name as NorvelaSvgName} uri={uri} width={size} height={size} color={{ fill }} />;
}
