import type { LegacyColorName } from '../../theme/legacyPalette';

/** Heights in points. */
export const HeightSize = { L: 50, Md: 42, Sm: 34, Xs: 30 } as const;
type HeightSizeName = keyof typeof HeightSize;

interface SemanticColors {
  enabledColor: LegacyColorName;
  enabledBackground: (pressed: boolean) => LegacyColorName;
  disabledBackground: LegacyColorName;
  disabledColor: LegacyColorName;
}

const filled = (
  enabledColor: LegacyColorName,
  background: LegacyColorName,
  pressedBackground: LegacyColorName,
): SemanticColors => ({
  enabledColor,
  enabledBackground: (pressed) => (pressed ? pressedBackground : background),
  disabledBackground: 'Gray40',
  disabledColor: 'Gray100',
});

const bare = (enabledColor: LegacyColorName, pressedBackground: LegacyColorName): SemanticColors => ({
  ...filled(enabledColor, 'Transparent', pressedBackground),
  disabledBackground: 'Transparent',
  disabledColor: 'Gray40',
});

const colorSets = {
  DefaultPrimary: filled('White', 'Main', 'Dark'),
  CongratPrimary: filled('White', 'SuccessDark', 'Success60'),
  // White text on `Success` itself wouldn't have enough contrast.
  CongratSecondary: filled('White', 'Success20', 'SuccessDark'),
  CongratTerciary: bare('SuccessDark', 'SuccessLight'),
  AttentionPrimary: filled('White', 'Error', 'Error60'),
  AttentionSecondary: filled('Error', 'ErrorLight', 'Error20'),
  AttentionTertiary: bare('Error', 'ErrorLight'),
  WarningPrimary: filled('White', 'WarningDark', 'Warning80'),
  WarningSecondary: filled('WarningDark', 'WarningLight', 'Warning20'),
  WarningTertiary: bare('WarningDark', 'WarningLight'),
  PendingPrimary: filled('Gray40', 'Black', 'Black120'),
};
type ColorSet = keyof typeof colorSets;

/** Meaning of the action and height of the button, for example "AttentionSecondary_Md". */
export type SemanticButtonType = `${ColorSet}_${HeightSizeName}`;

interface SemanticConfig {
  buttonSize: HeightSizeName;
  SemanticPropsDefault: SemanticColors;
}

const rows = (Object.keys(colorSets) as ColorSet[]).flatMap((set) =>
  (Object.keys(HeightSize) as HeightSizeName[]).map(
    (size) => [`${set}_${size}`, { buttonSize: size, SemanticPropsDefault: colorSets[set] }] as const,
  ),
);

export const SemanticColorConfig = Object.fromEntries(rows) as Record<SemanticButtonType, SemanticConfig>;

export const SemanticButtonType = Object.fromEntries(rows.map(([type]) => [type, type])) as {
  [Type in SemanticButtonType]: Type;
};
