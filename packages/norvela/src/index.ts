export { type AnimationName, getAnimations } from './animations/animations';
export { Lottie, type LottieProps } from './animations/Lottie';
export { useReducedMotion } from './animations/useReducedMotion';
export { AboveKeyboard } from './components/AboveKeyboard/AboveKeyboard';
export { blurFieldsIn } from './components/AboveKeyboard/blurFieldsIn';
export { FORM_ID } from './components/AboveKeyboard/showFocusedField';
export { Accordion, type AccordionProps } from './components/Accordion/Accordion';
export { Alert, type AlertProps } from './components/Alert/Alert';
export type { BalanceAction } from './components/BalancesModule/BalanceButtons';
export { BalancesModule, type BalancesModuleProps } from './components/BalancesModule/BalancesModule';
export {
  type BannerSize,
  type BannerType,
  EnumNorvelaBannerTypes,
  NorvelaEnumBannerSize,
} from './components/Banner/bannerTypes';
export { NorvelaBanner, type NorvelaBannerProps } from './components/Banner/NorvelaBanner';
export { BottomSheet, type BottomSheetProps } from './components/BottomSheet/BottomSheet';
export { Card, type CardProps, CardType } from './components/Card/Card';
export { CheckBox, type CheckBoxProps, EnumCheckBox } from './components/CheckBox/CheckBox';
export { Chip, type ChipProps } from './components/Chip/Chip';
export {
  type ChipSize,
  type ChipStatus,
  type ChipType,
  EnumChipBordersTypes,
  EnumChipSize,
  EnumChipStates,
  EnumChipTypes,
} from './components/Chip/chipTypes';
export { Container, type ContainerProps } from './components/Container/Container';
export { DashboardAnimated, resetEntranceDelay } from './components/DashboardAnimated/DashboardAnimated';
export { DotIndicator, type DotIndicatorProps } from './components/DotIndicator/DotIndicator';
export { FadeSlideView } from './components/FadeSlideView';
export { HEADER_HEIGHT, HeaderBar, HeaderButton, InfoButton } from './components/HeaderBar/HeaderBar';
export { Inert } from './components/Inert';
export { Input, type InputProps } from './components/Input/Input';
export { InputPassword } from './components/Input/InputPassword';
export { InputStateType } from './components/Input/inputStates';
export { PressableIcon } from './components/Input/PressableIcon';
export { LightTheme } from './components/LightTheme';
export { Loader, type LoaderProps } from './components/Loader/Loader';
export { Message, type MessageProps, type MessageType } from './components/MessageCard/Message';
export { Modal, type ModalProps } from './components/Modal/Modal';
export { BaseModal, type BaseModalProps } from './components/ModalHost/BaseModal';
export { DialogsAllowedContext } from './components/ModalHost/DialogsAllowedContext';
export {
  blockDialogs,
  DialogQueue,
  DialogQueueContext,
  useDialogQueue,
  useIsInDialog,
} from './components/ModalHost/dialogQueue';
export { PlatformModal } from './components/ModalHost/PlatformModal';
export { ScreenContainer } from './components/ModalHost/ScreenContainer';
export { TopLayer, TopLayerContext } from './components/ModalHost/TopLayer';
export { useStepTitle } from './components/ModalHost/useStepTitle';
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
export { OtpInput, type OtpInputProps, type OtpState } from './components/OtpInput/OtpInput';
export { SliderIndicator, type SliderIndicatorProps } from './components/Pager/SliderIndicator';
export { clearLastPress, pressTrackingProps } from './components/presses/lastPress';
export { PressGuard } from './components/presses/PressGuard';
export { useButtonPressGuard } from './components/presses/useAccidentalTapGuard';
export { useButtonPress } from './components/presses/useButtonPress';
export { useExclusivePress } from './components/presses/useExclusivePress';
export { RoundAction, type RoundActionProps } from './components/RoundAction/RoundAction';
export { renderAllRowsProps } from './components/renderAllRowsProps';
export { SearchBar, type SearchBarProps } from './components/SearchBar/SearchBar';
export { Switch, type SwitchProps } from './components/Switch/Switch';
export { Toast, type ToastProps } from './components/Toast/Toast';
export { Button, type ButtonProps } from './components/unused/Button';
export { ButtonLink, type ButtonLinkProps } from './components/unused/ButtonLink';
export { Layout, type LayoutProps } from './components/unused/Layout';
export { MiniButton, type MiniButtonProps } from './components/unused/MiniButton';
export { NorvelaBottomSheet } from './components/unused/NorvelaBottomSheet';
export { SemanticButton, type SemanticButtonProps } from './components/unused/SemanticButton';
export { Tooltip, type TooltipProps } from './components/unused/Tooltip';
export { getImage, type NameIcons } from './icons/images';
export { NorvelaSvg, type NorvelaSvgName, type NorvelaSvgProps } from './icons/NorvelaSvg';
export { setLabelLanguage } from './labels';
export { hasFewPages, keepFirstPage, refetchFromFirstPage, refetchStale } from './lists/pagedLists';
export {
  createQueryCache,
  isBackingOff,
  pollEvery,
  refetchChanged,
  resetQueryBackoff,
} from './lists/queryCache';
export { type NextPage, type PagedQuery, useNextPage } from './lists/useNextPage';
export {
  type LazyComponent,
  LazyFallbackContext,
  lazyComponent,
  lazyExtra,
  ScriptLoadError,
} from './scripts/lazyComponent';
export { retryWithBackoff } from './scripts/retryWithBackoff';
export { silentLabel, TextView, type TextViewProps } from './text/TextView';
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
export {
  type BgKey,
  getMutedColor,
  getWhiteTextColor,
  type StrokeKey,
  type TextColorKey,
  type Theme,
} from './theme/palettes';
export { ThemeProvider, useTheme, useThemeAwareObject } from './theme/ThemeProvider';
export { getColor } from './tokens/colors';
export { scaleFontProperty } from './tokens/scaling';
export { Spacing } from './tokens/spacing';
