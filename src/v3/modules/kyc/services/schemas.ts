import { countryCodes } from '@/lib/core/basics';
import { identity } from '@/store/constants/identity';
import type { KycValidation } from '@/store/slices/validation';
import {
  type FormCountry,
  INPUT_ADDRESS_BY_SCHEMA,
  INPUT_BY_SCHEMA,
  INPUT_OCCUPATION_BY_SCHEMA,
  type InputTable,
} from './inputTables';

export type SchemaKind = 'FULL' | 'SHORT';

export type StepName =
  | 'AccountValidationIntro'
  | 'CountrySchema'
  | 'PersonalData'
  | 'CEP'
  | 'AddressInfo'
  | 'Occupation'
  | 'RegisteredTaxPayer'
  | 'PhoneVerification'
  | 'ValidateOTP'
  | 'ActByYourself'
  | 'AddressProof'
  | 'AddressProofConfirm'
  | 'IdReader'
  | 'IdPhotoPreview'
  | 'BackIdReader'
  | 'BackIdPhotoPreview'
  | 'LifeProofMovements'
  | 'DecideProviderKyc'
  | 'JumioValidation'
  | 'MetaMapValidation'
  | 'VeriffValidation'
  | 'EndWizard'
  | 'EndWizardShort';

type ProviderKey = keyof typeof identity.PROVIDERS_VALIDATION;

interface Schema {
  country: FormCountry;
  steps: readonly (StepName | 'phone')[];
}

const phone = 'phone';
const identityCheck = ['DecideProviderKyc', 'EndWizard'] as const;

const argentine: Schema = {
  country: 'AR',
  steps: ['PersonalData', 'AddressInfo', 'Occupation', 'RegisteredTaxPayer', phone, ...identityCheck],
};
const brazilian: Schema = { country: 'BR', steps: ['Occupation', ...identityCheck] };
const brazilianShort: Schema = {
  country: 'BR',
  steps: ['PersonalData', 'CEP', 'AddressInfo', phone, 'EndWizardShort'],
};
const mexican: Schema = {
  country: 'MX',
  steps: [
    'PersonalData',
    'AddressInfo',
    'Occupation',
    'AddressProof',
    'AddressProofConfirm',
    phone,
    'ActByYourself',
    ...identityCheck,
  ],
};
const common = ['PersonalData', 'AddressInfo', 'Occupation', phone, ...identityCheck] as const;

/** Country and steps of each validation, by the code that the KYC service gives it. */
export const schemas: Readonly<Record<string, Schema>> = {
  AR_PERSONAL: argentine,
  AR_PERSONAL_V2: argentine,
  UY_PERSONAL: { country: 'UY', steps: common },
  BR_PERSONAL_SHORT: brazilianShort,
  BR_PERSONAL: brazilian,
  BR_PERSONAL_SHORT_V2: brazilianShort,
  BR_PERSONAL_V2: brazilian,
  CO_PERSONAL: { country: 'CO', steps: common },
  MX_PERSONAL: mexican,
  MX_PERSONAL_V2: mexican,
} satisfies Record<string, Schema> & Record<`${FormCountry}_PERSONAL`, Schema>;

const isShortSchema = (code: string) => code.includes('BR_PERSONAL_SHORT');

/** Returns which validation to start. In Brazil the full one follows once a short one has passed. */
export function getSchema(
  country?: string | null,
  validationCode?: string | null,
  processStatus?: string | null,
): SchemaKind {
  if (!validationCode) return country === countryCodes.BRAZIL ? 'SHORT' : 'FULL';
  return isShortSchema(validationCode) && processStatus !== 'OK' ? 'SHORT' : 'FULL';
}

/** Returns the code that a country's first validation is expected to have, before it exists. */
export const getProvisorySchema = (country?: string | null): string =>
  country === countryCodes.BRAZIL ? 'BR_PERSONAL_SHORT' : `${country}_PERSONAL`;

export const getInitialSteps = (kycId?: string | null): StepName[] =>
  kycId ? ['AccountValidationIntro'] : ['AccountValidationIntro', 'CountrySchema'];

const isProviderKey = (name?: string | null): name is ProviderKey =>
  Boolean(name && Object.hasOwn(identity.PROVIDERS_VALIDATION, name));

/** Whether the name is that of an outside provider. "KYC" is the application's own check. */
export const isProviderKYCStarter = (providerName?: string | null): boolean =>
  isProviderKey(providerName) && providerName !== 'KYC';

export function getSteps(payload?: { data?: KycValidation }): StepName[] {
  const { validation_code = '', process, phone_validated } = payload?.data ?? {};
  if (isProviderKYCStarter(process?.provider_name)) return [...identityCheck];
  const phoneSteps: StepName[] = phone_validated ? [] : ['PhoneVerification', 'ValidateOTP'];
  const steps = schemas[validation_code]?.steps ?? ['AccountValidationIntro'];
  return steps.flatMap((step) => (step === phone ? phoneSteps : step));
}

/** Steps that replace `DecideProviderKyc` once the provider is known. */
export const ProviderScreens: Partial<Record<ProviderKey, { screens: readonly StepName[] }>> = {
  KYC: {
    screens: ['IdReader', 'IdPhotoPreview', 'BackIdReader', 'BackIdPhotoPreview', 'LifeProofMovements'],
  },
  // This step has no screen in the application.
  JUMIO: { screens: ['JumioValidation'] },
  METAMAP: { screens: ['MetaMapValidation'] },
  VERIFF: { screens: ['VeriffValidation'] },
};

/** Returns "KYC", the application's own capture, if the provider is unknown or "ANY". */
export const resolveProvider = (name?: string | null): ProviderKey =>
  isProviderKey(name) && name !== 'ANY' ? name : 'KYC';

const tableFor =
  (tables: Record<FormCountry, InputTable>, hasForm: (code: string) => boolean = () => true) =>
  (code = ''): InputTable => {
    const schema = schemas[code];
    return schema && hasForm(code) ? tables[schema.country] : {};
  };

export const getInputsDataBySchema = tableFor(INPUT_BY_SCHEMA);
export const getInputsAddressBySchema = tableFor(INPUT_ADDRESS_BY_SCHEMA);
export const getInputsOccupationBySchema = tableFor(
  INPUT_OCCUPATION_BY_SCHEMA,
  (code) => !isShortSchema(code),
);

type RequirementRow = 'adult' | 'photo_dni' | 'photo_adress' | 'selfies' | 'approval';

/** Returns what the customer should have at hand, which is the same for every validation. */
export const getRowsInitialInfo = (_code: string): RequirementRow[] => ['adult', 'photo_dni', 'selfies'];
