import { countryCodes, countryLists } from '@/lib/core/countries';
import { decimals, fiatLists, fiatRecords, tickers } from '@/lib/core/currencies';
import { photoRules } from '@/lib/core/formValidators';
import { kycSchemas, kycStatuses } from '@/lib/core/identityCheckStatus';
import { identityDocuments } from '@/lib/core/identityNumbers';
import { livenessMoves } from '@/lib/core/liveness';
import { gateways, limitKeys, operations } from '@/lib/core/transactions';
import { BACKEND_IGNORED_ERRORS, refusals, requestConventions } from '../backendTexts';
import { emulatorFixtures, livenessCheck, photoCapture } from '../capture';
import { GENDER_OPTIONS, identity } from '../identity';
import { languages } from '../languages';
import {
  deepLinks,
  domains,
  LINK_CVU_PRIVACY_POLICIES,
  storeIds,
  TERMS_BY_COUNTRY,
  TERMS_PRIVACY_BY_COUNTRY,
} from '../links';
import { currencyKinds } from '../money';
import {
  addressValidators,
  isAlgorandNetwork,
  isLightningNetwork,
  isStellarNetwork,
  isTronNetwork,
  networks,
  networkValidators,
} from '../networks';
import { gatewayGroups, METHOD_ENABLED_GATEWAY_UY, operationGroups, operationScreens } from '../operations';
import { featureNames, remoteKeys } from '../remoteNames';
import { codeEntry } from '../security';
import { ASYNC_PERSISTED_KEYS, storedKeys } from '../storedKeys';
import { transactionLooks, transactionStatuses, transactionTypes } from '../transactionStates';
import { alertBanner, inputBorders, nativeAlerts } from './alerts';
import { BANK_ACCOUNT_VALIDATORS_BY_COUNTRY, bankAccountFields } from './bankAccountFields';
import { ERROR_KEYS } from './crashReports';
import { CREDIT_IS_VALID_FOR_COUNTRY, personalDataFields, typeIDbyCountry } from './identity';
import { PROPS_BY_LANG } from './languages';
import { linkFragments } from './links';
import { emptyAmounts, networkFeeLevels, shares } from './money';
import { CATEGORY_OPTIONS, names, SUB_CATEGORY_OPTIONS } from './names';
import { ACTIONS_BUTTON, afterBankSelectedScreen, PIX_OPTIONS, typeIDbyGateway } from './operations';
import { creditStates, investments, promotions, referralStates } from './products';
import { twoFactorMethods, unlockMethods } from './security';

export { LANGUAGE_KEY } from '../languages';

/** The groups of constants that `globalConstants` merges. A name may occur in only one of them. */
export const themes = [
  countryCodes,
  countryLists,
  languages,
  { PROPS_BY_LANG },
  identityDocuments,
  identity,
  personalDataFields,
  { typeIDbyCountry, GENDER_OPTIONS, CREDIT_IS_VALID_FOR_COUNTRY },
  kycSchemas,
  kycStatuses,
  photoRules,
  photoCapture,
  livenessMoves,
  livenessCheck,
  emulatorFixtures,
  bankAccountFields,
  { BANK_ACCOUNT_VALIDATORS_BY_COUNTRY },
  tickers,
  currencyKinds,
  fiatRecords,
  fiatLists,
  decimals,
  shares,
  networkFeeLevels,
  emptyAmounts,
  operations,
  operationGroups,
  operationScreens,
  { afterBankSelectedScreen, ACTIONS_BUTTON },
  gateways,
  gatewayGroups,
  { METHOD_ENABLED_GATEWAY_UY, typeIDbyGateway, PIX_OPTIONS },
  limitKeys,
  networks,
  {
    isLightningNetwork,
    isStellarNetwork,
    isTronNetwork,
    isAlgorandNetwork,
    addressValidators,
    networkValidators,
  },
  transactionTypes,
  transactionStatuses,
  transactionLooks,
  alertBanner,
  nativeAlerts,
  inputBorders,
  twoFactorMethods,
  unlockMethods,
  codeEntry,
  investments,
  creditStates,
  promotions,
  referralStates,
  { deepLinks },
  linkFragments,
  domains,
  storeIds,
  { TERMS_BY_COUNTRY, TERMS_PRIVACY_BY_COUNTRY, LINK_CVU_PRIVACY_POLICIES },
  remoteKeys,
  featureNames,
  storedKeys,
  { ASYNC_PERSISTED_KEYS, BACKEND_IGNORED_ERRORS },
  refusals,
  { ERROR_KEYS },
  requestConventions,
  names,
  { CATEGORY_OPTIONS, SUB_CATEGORY_OPTIONS },
] as const;

/** Turns a union of types into their intersection. */
type Merged<Theme> = (Theme extends unknown ? (theme: Theme) => void : never) extends (
  theme: infer All,
) => void
  ? All
  : never;

/**
 * Most shared constants in one object. Code that needs only a few should import them from the file that
 * defines them, which loads less.
 */
export const globalConstants = Object.assign({}, ...themes) as Merged<(typeof themes)[number]>;
