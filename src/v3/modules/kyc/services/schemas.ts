import { countryCodes } from '@/lib/core/countries';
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
  /** "phone" stands for the steps that validate the phone number, unless it has been validated already. */
  steps: readonly (StepName | 'phone')[];
}

const phone = 'phone';
const providerSteps = ['DecideProviderKyc', 'EndWizard'] as const;

const argentineSchema: Schema = {
  country: 'AR',
  steps: ['PersonalData', 'AddressInfo', 'Occupation', 'RegisteredTaxPayer', phone, ...providerSteps],
};
const brazilianSchema: Schema = { country: 'BR', steps: ['Occupation', ...providerSteps] };
const brazilianShortSchema: Schema = {
  country: 'BR',
  steps: ['PersonalData', 'CEP', 'AddressInfo', phone, 'EndWizardShort'],
};
const mexicanSchema: Schema = {
  country: 'MX',
  steps: [
    'PersonalData',
    'AddressInfo',
    'Occupation',
    'AddressProof',
    'AddressProofConfirm',
    phone,
    'ActByYourself',
    ...providerSteps,
  ],
};
const commonSteps = ['PersonalData', 'AddressInfo', 'Occupation', phone, ...providerSteps] as const;

/** Country and steps of each validation, by the code that the KYC service gives it. */
export const schemas: Readonly<Record<string, Schema>> = {
  AR_PERSONAL: argentineSchema,
  AR_PERSONAL_V2: argentineSchema,
  UY_PERSONAL: { country: 'UY', steps: commonSteps },
  BR_PERSONAL_SHORT: brazilianShortSchema,
  BR_PERSONAL: brazilianSchema,
  BR_PERSONAL_SHORT_V2: brazilianShortSchema,
  BR_PERSONAL_V2: brazilianSchema,
  CO_PERSONAL: { country: 'CO', steps: commonSteps },
  MX_PERSONAL: mexicanSchema,
  MX_PERSONAL_V2: mexicanSchema,
} satisfies Record<string, Schema> & Record<`${FormCountry}_PERSONAL`, Schema>;

const isShortSchema = (code: string) => code.includes('BR_PERSONAL_SHORT');

/** Returns which validation to start. In Brazil, the full validation follows after a passed short one. */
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

/** Whether the name is that of an outside provider, or "ANY". "KYC" is the application's own check. */
export const isProviderKYCStarter = (providerName?: string | null): boolean =>
  isProviderKey(providerName) && providerName !== 'KYC';

export function getSteps(payload?: { data?: KycValidation }): StepName[] {
  const { validation_code = '', process, phone_validated } = payload?.data ?? {};
  if (isProviderKYCStarter(process?.provider_name)) return [...providerSteps];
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

/** Returns a function that finds the fields of a form by the validation's code. */
const createTableGetter =
  (tables: Record<FormCountry, InputTable>, hasForm: (code: string) => boolean = () => true) =>
  (code = ''): InputTable => {
    const schema = schemas[code];
    return schema && hasForm(code) ? tables[schema.country] : {};
  };

export const getInputsDataBySchema = createTableGetter(INPUT_BY_SCHEMA);
export const getInputsAddressBySchema = createTableGetter(INPUT_ADDRESS_BY_SCHEMA);
export const getInputsOccupationBySchema = createTableGetter(
  INPUT_OCCUPATION_BY_SCHEMA,
  (code) => !isShortSchema(code),
);

type RequirementRow = 'adult' | 'photo_dni' | 'photo_adress' | 'selfies' | 'approval';

/** Returns what the customer should have at hand, which is the same for every validation. */
export const getRowsInitialInfo = (_code: string): RequirementRow[] => ['adult', 'photo_dni', 'selfies'];
