import type { AccountSlice, Translate, ValidationSlice } from './host';
import { getValidationStatus, statusCodes } from './validationStatus';

interface ModalParams {
  showValidationBanner: boolean;
  title: string;
  subtitle: string;
  cta?: string;
  /** Text of the second button. */
  ctaSec?: string;
  /** Name in the image registry. */
  image?: string;
  imgHeight: number;
  modalImgHeight: number;
  /** Route to open. */
  screen: string;
}

/** The texts are translation keys. */
type ModalContent = Pick<ModalParams, 'title' | 'subtitle' | 'image'> & Partial<ModalParams>;

const defaultParams = {
  showValidationBanner: false,
  title: '',
  subtitle: '',
  imgHeight: 85,
  modalImgHeight: 170,
  screen: 'AccountValidation',
};
const smallImage = { imgHeight: 60, modalImgHeight: 140 };
const underReview = { ...smallImage, cta: 'understood', image: 'imageValidationFinal', screen: 'Home' };
const startValidation: ModalContent = {
  title: 'start_use_zelto',
  subtitle: 'start_use_zelto_subtitle',
  cta: 'start_use_zelto_button',
  image: 'verifyAccount',
};

const contentByStatus: Readonly<Record<string, ModalContent>> = {
  [statusCodes.unreviewed]: startValidation,
  [statusCodes.waitingData]: startValidation,
  [statusCodes.provider]: startValidation,
  [statusCodes.processing]: {
    ...underReview,
    title: 'validation_processing_title',
    subtitle: 'validation_processing_subtitle',
    screen: 'BottomTabNavigator',
  },
  [statusCodes.disapproved]: {
    title: 'account_rejected_modal_title',
    subtitle: 'account_rejected_modal_subtitle',
    cta: 'start_use_zelto_button',
    image: 'accountRejected',
  },
  [statusCodes.shortProcessing]: {
    ...underReview,
    title: 'short_processing_activation_title',
    subtitle: 'short_processing_activation_subtitle',
  },
  [statusCodes.shortValidation]: {
    title: 'validation_short_banner_title',
    subtitle: 'validation_short_banner_subtitle',
    image: 'shortValidationImg',
  },
  [statusCodes.shortFifteen]: {
    title: 'validation_short_banner_two_title',
    subtitle: 'validation_short_banner_two_subtitle',
    cta: 'validation_short_validate_identity',
    image: 'verifyAccount',
  },
  [statusCodes.fullDisapproved]: {
    title: 'full_rejected_activation_title',
    subtitle: 'full_rejected_activation_subtitle',
    cta: 'start_use_zelto_button',
    image: 'accountRejected',
  },
  [statusCodes.fullProcessing]: {
    ...underReview,
    title: 'full_processing_activation_title',
    subtitle: 'full_processing_activation_subtitle',
  },
  [statusCodes.fullWaiting]: {
    title: 'full_waiting_activation_title',
    subtitle: 'full_waiting_activation_subtitle',
    image: 'verifyAccount',
  },
};

const firstDeposit: ModalContent = {
  title: 'load_fiat_title',
  subtitle: 'load_fiat_subtitle',
  cta: 'load_fiat_button_text',
  image: 'modalLoadCrypto',
};

function translateContent(content: ModalContent, t: Translate): ModalParams {
  const { title, subtitle, cta, ctaSec } = content;
  return {
    ...defaultParams,
    ...content,
    title: t(title),
    subtitle: t(subtitle),
    cta: cta && t(cta),
    ctaSec: ctaSec && t(ctaSec),
  };
}

export function getModalParamsByValidation(
  validation: ValidationSlice,
  t: Translate,
  account: AccountSlice,
  balanceTotal: number,
): ModalParams {
  const status = getValidationStatus(validation, account) ?? '';
  const content = contentByStatus[status];
  if (content) return translateContent({ ...content, showValidationBanner: true }, t);

  const screen = status === statusCodes.ok ? 'CashInMethods' : defaultParams.screen;
  const needsFirstDeposit = balanceTotal === 0 && !account.data?.has_balance_entries;
  return needsFirstDeposit
    ? translateContent({ ...firstDeposit, showValidationBanner: true, screen }, t)
    : { ...defaultParams, screen };
}

/** Returns the dialog for receiving crypto-currency with only the short validation. */
export function getReceiveCryptoModalParams(t: Translate): ModalParams {
  return translateContent(
    {
      ...smallImage,
      title: 'validation_short_receive_title',
      subtitle: 'validation_short_receive_subtitle',
      cta: 'validation_short_validate_identity',
      ctaSec: 'validation_short_remember_validate',
      image: 'verifyAccount',
    },
    t,
  );
}
