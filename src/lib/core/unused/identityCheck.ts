/**
 * Nothing uses these functions at present. The state of the identity check is in `identityCheckStatus.ts`, and
 * `requireValidation` (`src/app/shared/validationPrompt.ts`) asks customers for the check.
 */

import { getUserAccountState } from '../accountStateRows';
import { countryLists } from '../countries';
import { type AccountSlice, getDomainHost, type Translate, type ValidationSlice } from '../host';
import {
  type BannerParams,
  type BannerTheme,
  getBannerParams,
  getPrimaryStyle,
} from '../identityCheckBanner';
import {
  checkValidationAllowed,
  getValidationStatus,
  isProcessingStatus,
  isShortValidationOk,
  kycSchemas,
  shouldGoToValidate,
  statusCodes,
} from '../identityCheckStatus';
import { validateMovement } from '../liveness';
import { DEFAULT_DEPOSIT_SCREEN, depositScreens, gateways } from '../transactions';
import { getQueryParams } from './texts';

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

interface ServerReminder {
  id: number | string;
  description: string;
  deep_link: string;
}

/** Deposit methods that have a screen of their own in the countries of `countryLists.GLOBAL`. */
const globalMethods: readonly (string | undefined)[] = [gateways.BANK_TRANSFER, gateways.MERCADOPAGO_CASH];

/** Returns the banner about a deposit that the customer still has to pay. */
export function processReminder(
  reminder: ServerReminder,
  country: string | null | undefined,
  theme: BannerTheme,
  t: Translate,
): BannerParams {
  const { description, deep_link } = reminder;
  const query = deep_link.includes('?') ? deep_link.slice(deep_link.indexOf('?') + 1) : '';
  const params = getQueryParams(query);
  const method = description.includes(gateways.PIX_TEXT) ? gateways.PIX : params.method;
  const isGlobalCountry = countryLists.GLOBAL.some((globalCountry) => globalCountry === country);
  const isGlobal = isGlobalCountry && globalMethods.includes(method);
  const screenByMethod: Readonly<Record<string, string>> = depositScreens;
  const link = isGlobal
    ? {
        route: 'CashInBankDataGlobal',
        params: { ...params, method, redirect: deep_link.split('redirect=')[1], fromReminder: true },
      }
    : { route: screenByMethod[method ?? ''] ?? DEFAULT_DEPOSIT_SCREEN, params: { amount: params.amount } };
  return {
    ...getPrimaryStyle(theme),
    text: `${description}.`,
    LinkText: t(isGlobal ? 'cashIn_reminder_title_link' : 'cta_reminder'),
    link,
    canClose: true,
  };
}

interface IdCardFields {
  numberOfIdentity?: string;
  last_name?: string;
  first_name?: string;
  gender?: string;
  id_number?: string;
  copyType?: string;
  birthday?: string;
  /** Date of issue. */
  doi?: string;
  cuil?: string;
}

/** Returns the fields of the barcode on an Argentine identity card. */
export function extractFromPDF417(text: string): IdCardFields {
  const [numberOfIdentity, last_name, first_name, gender, id_number, copyType, birthday, doi, cuil] =
    text.split('@');
  return { numberOfIdentity, last_name, first_name, gender, id_number, copyType, birthday, doi, cuil };
}

interface TextBlock {
  lines: readonly { text: string }[];
}

interface Person {
  firstName: string;
  lastName: string;
  dniNumber: string;
}

/**
 * Whether the text recognised on an identity card belongs to the person. At least two of its blocks have to
 * end with the first name, the last name or the document's number.
 */
export function isDniReal(textBlocks: readonly TextBlock[], person: Person): boolean {
  const matchingBlocks = textBlocks.filter(({ lines }) => {
    const lastLine = lines.at(-1)?.text ?? '';
    const dniNumber = lastLine.split(' ')[0]?.replaceAll('.', '');
    return lastLine === person.firstName || lastLine === person.lastName || dniNumber === person.dniNumber;
  });
  return matchingBlocks.length >= 2;
}

export function checkIsNewAccount(account: AccountSlice): boolean {
  return account.data?.schemas?.length === 0;
}

/** Whether the signed-in account is at the highest level. */
export function getValidationLevel(): boolean {
  return getDomainHost().getState().account.data?.validation_level === kycSchemas.MAX_VALIDATION_LEVEL;
}

export function getSchema(account: AccountSlice, validation: ValidationSlice): string | undefined {
  if (account.data?.legacy_kyc) return kycSchemas.VALIDATION_SCHEMAS.BR.LEGACY;
  return validation.data?.validation_code ?? undefined;
}

/** Most functions and constants about account validation in one object. */
export const validationUtils = {
  ...statusCodes,
  fullValidation: kycSchemas.SCHEMA_FULL,
  validationStatus: [
    statusCodes.unreviewed,
    statusCodes.waitingData,
    statusCodes.processing,
    statusCodes.ok,
  ] as readonly string[],
  checkIsNewAccount,
  checkValidationAllowed,
  extractFromPDF417,
  getBannerParams,
  getModalParamsByValidation,
  getReceiveCryptoModalParams,
  getSchema,
  getUserAccountState,
  getValidationLevel,
  getValidationStatus,
  isProcessingStatus,
  isShortValidationOk,
  processReminder,
  shouldGoToValidate,
  validateMovement,
};
