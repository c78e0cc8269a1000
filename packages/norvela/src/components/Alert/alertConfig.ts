import type { NorvelaSvgName } from '../../icons/NorvelaSvg';
import type { BgKey, TextColorKey } from '../../theme/palettes';
import type { CardType } from '../Card/Card';
import type { ButtonType } from '../NorvelaButton/buttonTypes';

/** Icons for alerts of the type "Loud". */
export const AlertIconName = { Refund: 'Refund', Clock: 'Clock', Info: 'Info' } as const;
export type AlertIconName = keyof typeof AlertIconName;

/** "white" is white in both themes, because the gradient of a "Loud" alert is the same in both. */
export type AlertColor = TextColorKey | 'white';

interface AlertStyle {
  /** Undefined for "Loud", whose card draws a gradient. */
  background?: BgKey;
  title: AlertColor;
  subtitle: AlertColor;
  iconColor: AlertColor;
  closeColor: AlertColor;
  /** Undefined for "Loud", whose icon is chosen by the caller. */
  icon?: NorvelaSvgName;
  action: AlertColor;
  actionPressed: TextColorKey;
  buttonType: ButtonType;
}

const neutralTextColors = {
  title: 'neutralDarker',
  subtitle: 'neutralLight',
  closeColor: 'neutralLight',
} as const;

const warning: AlertStyle = {
  ...neutralTextColors,
  background: 'warningLight',
  iconColor: 'warning',
  icon: 'Alert',
  action: 'warningDark',
  actionPressed: 'warning',
  buttonType: 'TERTIARY',
};

export const alertConfig: Record<CardType, AlertStyle> = {
  Default: {
    ...neutralTextColors,
    background: 'primaryLightest',
    iconColor: 'primary',
    icon: 'Info',
    action: 'primary',
    actionPressed: 'primaryDark',
    buttonType: 'PRIMARY',
  },
  Loud: {
    title: 'white',
    subtitle: 'white',
    iconColor: 'white',
    closeColor: 'white',
    action: 'white',
    actionPressed: 'primaryDark',
    buttonType: 'SECONDARY',
  },
  Info: warning,
  Warning: warning,
  Error: {
    ...neutralTextColors,
    background: 'errorLighter',
    iconColor: 'error',
    icon: 'Error',
    action: 'error',
    actionPressed: 'errorDark',
    buttonType: 'TERTIARY',
  },
  Success: {
    ...neutralTextColors,
    background: 'successLight',
    iconColor: 'successDark',
    icon: 'Success',
    action: 'successDark',
    actionPressed: 'successDarker',
    buttonType: 'SEMANTIC_CONFIRMATION',
  },
  Pending: {
    ...neutralTextColors,
    background: 'neutralDark',
    subtitle: 'neutralDarker',
    iconColor: 'neutralDarker',
    icon: 'Clock',
    action: 'neutralDarker',
    actionPressed: 'neutralDark',
    buttonType: 'SEMANTIC_PENDING',
  },
};
