/** The colour scales from which both themes take their colours. */
export const base = {
  transparent: 'transparent',
  gray: {
    50: '#FFFFFF',
    100: '#F8F8F9',
    200: '#ECECF0',
    300: '#D8D9E2',
    400: '#A5A7AF',
    500: '#8E8E8E',
    600: '#6C6C6C',
    700: '#4A4848',
    800: '#242424',
    900: '#000000',
    transparent10: '#ECECF01a',
    transparent20: '#F8F8F933',
    transparent80Light: '#6C6C6CCC',
    transparent80Dark: '#242424CC',
  },
  yellow: {
    50: '#FEFCE5',
    100: '#FEF8BB',
    200: '#FEEE7F',
    300: '#FFE64C',
    400: '#F9C515',
    500: '#E7AA0C',
    600: '#C37F08',
    700: '#97570B',
    800: '#663713',
    900: '#3A1D0A',
  },
  orange: {
    50: '#FFF6E0',
    100: '#F2E4C1',
    200: '#FFE097',
    300: '#FFB300',
    400: '#FF8D17',
    500: '#CC6600',
    600: '#956901',
    700: '#674801',
    800: '#4A3400',
    900: '#2D1F00',
  },
  red: {
    50: '#FFF1F6',
    100: '#FAE2EA',
    200: '#FFB9B0',
    300: '#FF6654',
    400: '#FE3A23',
    500: '#D21A30',
    600: '#B90F23',
    700: '#9D1122',
    800: '#8D1223',
    900: '#531326',
  },
  green: {
    50: '#E6F6F2',
    100: '#C6F1DD',
    200: '#A6E9C8',
    300: '#6FDAA6',
    400: '#01D281',
    500: '#02B771',
    600: '#02995F',
    700: '#09654C',
    800: '#074C39',
    900: '#192737',
  },
  violet: {
    50: '#FDFCFF',
    100: '#F7F1FF',
    200: '#EFE2FF',
    300: '#E4CEFF',
    400: '#A973FF',
    500: '#843AF9',
    600: '#690ED8',
    700: '#4F06A7',
    800: '#3F258F',
    900: '#1F1D4C',
  },
  purple: {
    50: '#FAF7FF',
    100: '#CDA3FF',
    200: '#8C6AB4',
    300: '#5E4181',
    400: '#432D5D',
    500: '#3C2755',
    600: '#35204E',
    700: '#2D1B42',
    800: '#231734',
    900: '#1A1125',
  },
} as const;

const { gray, yellow, orange, red, green, violet, purple } = base;

/** A colour of the light theme and the one that replaces it in the dark theme. */
type ColorPair = readonly [light: string, dark: string];
const LIGHT = 0;
const DARK = 1;

const sameInBoth = (color: string): ColorPair => [color, color];

const textColor = {
  primaryLightest: [violet[100], purple[500]],
  primary: [violet[600], purple[100]],
  primaryDark: [violet[700], purple[100]],
  primaryDarker: [violet[900], purple[100]],
  neutralLightest: [gray[100], gray[900]],
  neutralLighter: [gray[50], gray[300]],
  neutralLight: [gray[600], gray[200]],
  neutralDark: [gray[800], gray[100]],
  neutralDarker: [gray[900], gray[50]],
  disabled: [gray[400], gray[600]],
  error: [red[500], red[300]],
  errorDark: [red[800], red[50]],
  success: [green[600], green[400]],
  successDark: [green[700], green[50]],
  successDarker: [green[800], green[50]],
  warning: [orange[600], orange[300]],
  warningDark: [orange[700], orange[50]],
} satisfies Record<string, ColorPair>;

const bg = {
  base: [violet[50], purple[900]],
  primaryLightest: [violet[100], purple[800]],
  primaryLighter: [violet[200], purple[700]],
  primaryLight: [violet[300], purple[800]],
  primary: [violet[600], violet[500]],
  primaryDark: [violet[700], purple[600]],
  neutralLightest: [gray[50], purple[800]],
  neutral: [gray[100], gray.transparent20],
  neutralDark: [gray[200], gray.transparent10],
  neutralDarker: [gray[600], gray.transparent80Light],
  neutralDarkest: [gray[800], gray.transparent80Dark],
  disabled: [gray[200], gray.transparent80Dark],
  errorLighter: [red[50], red[900]],
  errorLight: [red[100], red[700]],
  error: [red[500], red[300]],
  errorDark: [red[800], red[50]],
  successLight: [green[50], green[900]],
  success: sameInBoth(green[600]),
  successDarker: sameInBoth(green[700]),
  successDark: [green[700], green[50]],
  warningLight: [orange[50], orange[800]],
  warning: [orange[600], orange[300]],
  warningDark: [orange[700], orange[50]],
  gradientZltStart: sameInBoth(yellow[300]),
  gradientZltEnd: sameInBoth(orange[400]),
  gradientMainStart: sameInBoth(violet[500]),
  gradientMainEnd: [violet[900], violet[400]],
  gradientMainEndLighter: sameInBoth(violet[400]),
  gradientSelectStart: sameInBoth(violet[500]),
  gradientSelectEnd: [violet[900], violet[400]],
  gradientOrvaneStart: sameInBoth('#386E64'),
  gradientOrvaneEnd: sameInBoth('#182128'),
  gradientQuessaStart: sameInBoth('#090D30'),
  gradientQuessaEnd: sameInBoth('#00AEAA'),
  gradientPaymentStart: sameInBoth('#E094B7'),
  gradientPaymentEnd: sameInBoth('#FCDBF3'),
  zqd: sameInBoth('#042317'),
  gradientZqdOneStart: sameInBoth('#2E7859'),
  gradientZqdOneEnd: sameInBoth('#0B231D'),
  gradientZqdTwoStart: sameInBoth('#EDE4D2'),
  gradientZqdTwoEnd: sameInBoth('#39C897'),
  overlay: ['rgba(36, 36, 36, 0.8)', 'rgba(36, 36, 36, 0.5)'],
} satisfies Record<string, ColorPair>;

const stroke = {
  /** Borders of framed list rows, and lines in cards. */
  hairline: [gray[300], purple[400]],
  primaryLight: [violet[400], purple[100]],
  primary: [violet[600], purple[100]],
  primaryDark: [violet[700], purple[200]],
  neutralLightest: [gray[50], gray[800]],
  neutralLighter: [gray[300], gray[600]],
  neutralLight: sameInBoth(gray[400]),
  neutralDark: [gray[600], gray[300]],
  neutralDarker: [gray[800], gray[50]],
  error: [red[500], red[300]],
  success: [green[700], green[400]],
  warning: [orange[600], orange[300]],
  accent: sameInBoth(orange[400]),
  gradientZltStart: sameInBoth(yellow[300]),
  gradientZltEnd: sameInBoth(orange[400]),
} satisfies Record<string, ColorPair>;

export type TextColorKey = keyof typeof textColor;
export type BgKey = keyof typeof bg;
export type StrokeKey = keyof typeof stroke;

export type Theme = typeof base & {
  textColor: Record<TextColorKey, string>;
  bg: Record<BgKey, string>;
  stroke: Record<StrokeKey, string>;
};

/** Returns the text colour that is white in this theme, for backgrounds that are dark in both themes. */
export const getWhiteTextColor = (themeType: string): TextColorKey =>
  themeType === 'dark' ? 'neutralDarker' : 'neutralLighter';

/**
 * Colour of placeholders. It is paler than typed text, but has enough contrast on the search bar's grey
 * background, where `gray[600]` has slightly too little.
 */
export const getMutedColor = (themeType: string) => (themeType === 'dark' ? gray[400] : '#686868');

type ThemeIndex = typeof LIGHT | typeof DARK;

function pickColors<Key extends string>(pairs: Record<Key, ColorPair>, index: ThemeIndex) {
  const keys = Object.keys(pairs) as Key[];
  return Object.fromEntries(keys.map((key) => [key, pairs[key][index]])) as Record<Key, string>;
}

const createTheme = (index: ThemeIndex): Theme => ({
  ...base,
  textColor: pickColors(textColor, index),
  bg: pickColors(bg, index),
  stroke: pickColors(stroke, index),
});

export const ColorPalleteLight = createTheme(LIGHT);
export const ColorPalleteDark = createTheme(DARK);
