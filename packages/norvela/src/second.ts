export {
  type BannerSize,
  type BannerType,
  EnumNorvelaBannerTypes,
  NorvelaEnumBannerSize,
} from './components/Banner/bannerTypes';
export { NorvelaBanner, type NorvelaBannerProps } from './components/Banner/NorvelaBanner';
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
export { Layout, type LayoutProps } from './components/Layout/Layout';
export { Button, type ButtonProps } from './components/LegacyButtons/Button';
export { MiniButton, type MiniButtonProps } from './components/LegacyButtons/MiniButton';
export { ButtonLink, type ButtonLinkProps } from './components/LinkButton/ButtonLink';
export { Loader, type LoaderProps } from './components/Loader/Loader';
export { Message, type MessageProps, type MessageType } from './components/MessageCard/Message';
export { Modal, type ModalProps } from './components/Modal/Modal';
export { OtpInput, type OtpInputProps, type OtpState } from './components/OtpInput/OtpInput';
export { SliderIndicator, type SliderIndicatorProps } from './components/Pager/SliderIndicator';
export { SearchBar, type SearchBarProps } from './components/SearchBar/SearchBar';
export { SemanticButton, type SemanticButtonProps } from './components/SemanticButton/SemanticButton';
export { Switch, type SwitchProps } from './components/Switch/Switch';
export { Toast, type ToastProps } from './components/Toast/Toast';
export { Tooltip, type TooltipProps } from './components/Tooltip/Tooltip';
