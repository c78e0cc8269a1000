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

const createFilledColors = (
  enabledColor: LegacyColorName,
  background: LegacyColorName,
  pressedBackground: LegacyColorName,
): SemanticColors => ({
  enabledColor,
  enabledBackground: (pressed) => (pressed ? pressedBackground : background),
  disabledBackground: 'Gray40',
  disabledColor: 'Gray100',
});

const createPlainColors = (
  enabledColor: LegacyColorName,
  pressedBackground: LegacyColorName,
): SemanticColors => ({
  ...createFilledColors(enabledColor, 'Transparent', pressedBackground),
  disabledBackground: 'Transparent',
  disabledColor: 'Gray40',
});

const colorSets = {
  DefaultPrimary: createFilledColors('White', 'Main', 'Dark'),
  CongratPrimary: createFilledColors('White', 'SuccessDark', 'Success60'),
  // White text on `Success` itself wouldn't have enough contrast.
  CongratSecondary: createFilledColors('White', 'Success20', 'SuccessDark'),
  CongratTerciary: createPlainColors('SuccessDark', 'SuccessLight'),
  AttentionPrimary: createFilledColors('White', 'Error', 'Error60'),
  AttentionSecondary: createFilledColors('Error', 'ErrorLight', 'Error20'),
  AttentionTertiary: createPlainColors('Error', 'ErrorLight'),
  WarningPrimary: createFilledColors('White', 'WarningDark', 'Warning80'),
  WarningSecondary: createFilledColors('WarningDark', 'WarningLight', 'Warning20'),
  WarningTertiary: createPlainColors('WarningDark', 'WarningLight'),
  PendingPrimary: createFilledColors('Gray40', 'Black', 'Black120'),
};
type ColorSet = keyof typeof colorSets;

/** Meaning of the action and height of the button, for example "AttentionSecondary_Md". */
export type SemanticButtonType = `${ColorSet}_${HeightSizeName}`;

interface SemanticConfig {
  buttonSize: HeightSizeName;
  SemanticPropsDefault: SemanticColors;
}

const configEntries = (Object.keys(colorSets) as ColorSet[]).flatMap((set) =>
  (Object.keys(HeightSize) as HeightSizeName[]).map(
    (size) => [`${set}_${size}`, { buttonSize: size, SemanticPropsDefault: colorSets[set] }] as const,
  ),
);

export const SemanticColorConfig = Object.fromEntries(configEntries) as Record<
  SemanticButtonType,
  SemanticConfig
>;

export const SemanticButtonType = Object.fromEntries(configEntries.map(([type]) => [type, type])) as {
  [Type in SemanticButtonType]: Type;
};
