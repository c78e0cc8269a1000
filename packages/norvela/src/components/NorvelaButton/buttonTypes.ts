import type { BgKey, TextColorKey } from '../../theme/palettes';

export const ButtonTypeEnum = {
  PRIMARY: 'PRIMARY',
  SECONDARY: 'SECONDARY',
  TERTIARY: 'TERTIARY',
  TEXT_LINK: 'TEXT_LINK',
  SEMANTIC_CONFIRMATION: 'SEMANTIC_CONFIRMATION',
  SEMANTIC_ATTENTION: 'SEMANTIC_ATTENTION',
  SEMANTIC_PENDING: 'SEMANTIC_PENDING',
  SEMANTIC_ATTENTION_TRADE: 'SEMANTIC_ATTENTION_TRADE',
  TEXT_LINK_TRADE: 'TEXT_LINK_TRADE',
  TERTIARY_TRADE: 'TERTIARY_TRADE',
} as const;
export type ButtonType = keyof typeof ButtonTypeEnum;

export const ButtonSizeEnum = {
  LARGE: 'LARGE',
  MEDIUM: 'MEDIUM',
  SMALL: 'SMALL',
  XSMALL: 'XSMALL',
} as const;
export type ButtonSize = keyof typeof ButtonSizeEnum;

/** The types that have a loading state. */
export type LoadingButtonType = 'PRIMARY' | 'SECONDARY';
/** The types that are never drawn as an icon alone. */
export type TextButtonType = 'TEXT_LINK' | 'SEMANTIC_ATTENTION' | 'SEMANTIC_CONFIRMATION';

export const isLink = (type: ButtonType) => type === 'TEXT_LINK' || type === 'TEXT_LINK_TRADE';

interface SizeMeasures {
  /** Minimum height with a text or a loader, so that the layout doesn't jump when one replaces the other. */
  height: number;
  /** Minimum space above and below a label of two lines. */
  paddingVertical: number;
  paddingHorizontal: number;
  iconOnlyPadding: number;
  iconOnlyRadius: number;
  icon: number;
  loader: number;
}

export const BUTTON_RADIUS = 26;
export const LINK_PADDING = 4;
export const LINK_ICON_SIZE = 16;

export const sizes: Record<ButtonSize, SizeMeasures> = {
  LARGE: {
    height: 50,
    paddingVertical: 6,
    paddingHorizontal: 32,
    iconOnlyPadding: 15,
    iconOnlyRadius: 20,
    icon: 20,
    loader: 38,
  },
  MEDIUM: {
    height: 40,
    paddingVertical: 4,
    paddingHorizontal: 24,
    iconOnlyPadding: 13,
    iconOnlyRadius: 18,
    icon: 16,
    loader: 30,
  },
  SMALL: {
    height: 32,
    paddingVertical: 4,
    paddingHorizontal: 16,
    iconOnlyPadding: 9,
    iconOnlyRadius: 14,
    icon: 16,
    loader: 22,
  },
  XSMALL: {
    height: 28,
    paddingVertical: 4,
    paddingHorizontal: 16,
    iconOnlyPadding: 7,
    iconOnlyRadius: 13,
    icon: 16,
    loader: 18,
  },
};

interface Colors {
  /** "white" is white in both themes, for backgrounds that are dark in both. */
  text: TextColorKey | 'white';
  textPressed: TextColorKey | 'white';
  background: BgKey | 'transparent';
  backgroundPressed: BgKey | 'transparent';
}

const createColors = (
  text: Colors['text'],
  textPressed: Colors['text'],
  background: Colors['background'],
  backgroundPressed: Colors['background'],
): Colors => ({ text, textPressed, background, backgroundPressed });

export const colors: Record<ButtonType, Colors> = {
  PRIMARY: createColors('white', 'white', 'primary', 'primaryDark'),
  SECONDARY: createColors('primary', 'primary', 'primaryLighter', 'primaryLight'),
  TERTIARY: createColors('primary', 'primary', 'transparent', 'transparent'),
  TEXT_LINK: createColors('primary', 'primaryDark', 'transparent', 'transparent'),
  SEMANTIC_CONFIRMATION: createColors('white', 'white', 'successDarker', 'success'),
  SEMANTIC_ATTENTION: createColors('error', 'errorDark', 'errorLighter', 'errorLight'),
  SEMANTIC_PENDING: createColors('neutralLighter', 'neutralLighter', 'neutralDarkest', 'neutralDarker'),
  SEMANTIC_ATTENTION_TRADE: createColors('neutralLightest', 'neutralLightest', 'error', 'errorDark'),
  TEXT_LINK_TRADE: createColors('neutralDarker', 'neutralLight', 'transparent', 'transparent'),
  TERTIARY_TRADE: createColors('neutralDarker', 'neutralLight', 'transparent', 'transparent'),
};
