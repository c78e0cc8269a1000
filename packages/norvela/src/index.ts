export { type AnimationName, getAnimations } from './animations/animations';
export { Lottie, type LottieProps } from './animations/Lottie';
export { Accordion, type AccordionProps } from './components/Accordion/Accordion';
export { Alert, type AlertProps } from './components/Alert/Alert';
export type { BalanceAction } from './components/BalancesModule/BalanceButtons';
export { BalancesModule, type BalancesModuleProps } from './components/BalancesModule/BalancesModule';
export { BottomSheet, type BottomSheetProps } from './components/BottomSheet/BottomSheet';
export { Card, type CardProps, CardType } from './components/Card/Card';
export { CheckBox, type CheckBoxProps, EnumCheckBox } from './components/CheckBox/CheckBox';
export { Container, type ContainerProps } from './components/Container/Container';
export { DashboardAnimated } from './components/DashboardAnimated/DashboardAnimated';
export { DotIndicator, type DotIndicatorProps } from './components/DotIndicator/DotIndicator';
export { Input, type InputProps } from './components/Input/Input';
export { InputPassword } from './components/Input/InputPassword';
export { InputStateType } from './components/Input/inputStates';
export { PressableIcon } from './components/Input/PressableIcon';
export { NorvelaBottomSheet } from './components/NorvelaBottomSheet/NorvelaBottomSheet';
export {
  type ButtonSize,
  ButtonSizeEnum,
  type ButtonType,
  ButtonTypeEnum,
} from './components/NorvelaButton/buttonTypes';
export {
  type ButtonIcon,
  NorvelaButton,
  type NorvelaButtonProps,
} from './components/NorvelaButton/NorvelaButton';
export {
  NorvelaDropDown,
  type NorvelaDropDownProps,
  NorvelaDropDownSize,
  NorvelaDropDownType,
} from './components/NorvelaDropDown/NorvelaDropDown';
export {
  type CallToAction,
  NorvelaModal,
  type NorvelaModalProps,
} from './components/NorvelaModal/NorvelaModal';
export {
  NorvelaSegmentedButton,
  NorvelaSegmentedButtonSize,
  NorvelaSegmentedButtonType,
  type Segment,
} from './components/NorvelaSegmentedButton/NorvelaSegmentedButton';
export { NorvelaSkeleton } from './components/NorvelaSkeleton/NorvelaSkeleton';
export { NorvelaTag, type NorvelaTagProps, NorvelaTagTypes } from './components/NorvelaTag/NorvelaTag';
export { NorvelaTouchableAnimated } from './components/NorvelaTouchableAnimated/NorvelaTouchableAnimated';
export { fonts } from './fonts';
export { getImage, type NameIcons } from './icons/images';
export { NorvelaSvg, type NorvelaSvgName, type NorvelaSvgProps } from './icons/NorvelaSvg';
export * from './second';
export { TextView, type TextViewProps } from './text/TextView';
export {
  FontSize,
  type FontSizeName,
  FontType,
  type FontTypeName,
  type TextAlignName,
  TextAlignType,
} from './text/typeScale';
export type { DeviceStorage } from './theme/deviceStorage';
export type { LegacyColorName } from './theme/legacyPalette';
export type { BgKey, StrokeKey, TextColorKey, Theme } from './theme/palettes';
export { ThemeProvider, useTheme, useThemeAwareObject } from './theme/ThemeProvider';
export { getColor } from './tokens/colors';
export { scaleFontProperty } from './tokens/scaling';
export { Spacing } from './tokens/spacing';
