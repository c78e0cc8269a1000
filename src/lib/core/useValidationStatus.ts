import { useSelector } from 'react-redux';
import { countryCodes } from './countries';
import type { DomainState } from './host';
import { kycSchemas, kycStatuses } from './identityCheckStatus';

const { SCHEMA_FULL, SCHEMA_SHORT } = kycSchemas;

interface SchemaLabel {
  value: typeof SCHEMA_FULL | typeof SCHEMA_SHORT;
  /** Translation key, like `text` below. */
  label: string;
}

const fullSchema: SchemaLabel = { value: SCHEMA_FULL, label: 'validation_incomplete_modal_label_full' };
const shortSchema: SchemaLabel = { value: SCHEMA_SHORT, label: 'validation_incomplete_modal_label_short' };

interface SchemaStatus {
  text: string;
  /** Names of theme colours. */
  badgeColor: string;
  textColor: string;
}

const pending: SchemaStatus = {
  text: 'validation_incomplete_modal_status_pending',
  badgeColor: 'neutral',
  textColor: 'neutralLight',
};
const processing: SchemaStatus = {
  text: 'validation_incomplete_modal_status_processing',
  badgeColor: 'warningLight',
  textColor: 'warningDark',
};
const done: SchemaStatus = {
  text: 'validation_incomplete_modal_status_done',
  badgeColor: 'successLight',
  textColor: 'successDarker',
};
const rejected: SchemaStatus = {
  text: 'validation_incomplete_modal_status_rejected',
  badgeColor: 'errorLight',
  textColor: 'errorDark',
};

const schemaStatuses: Readonly<Partial<Record<string, SchemaStatus>>> = {
  WTG: pending,
  // The validation doesn't exist yet.
  UNDEFINED: pending,
  PRV: processing,
  PRO: processing,
  MAN: processing,
  OK: done,
  DIS: rejected,
  EXP: rejected,
};

const getDisplayedStatus = (status?: string | null) => schemaStatuses[status ?? 'UNDEFINED'];

/**
 * The validations that the customer has passed. Until the account has been loaded they are unknown, and the
 * customer mustn't be refused anything.
 */
type PassedValidations =
  { isLoaded: false } | { isLoaded: true; isFullValidated: boolean; isShortValidated: boolean };

export function getPassedValidations({ account }: Pick<DomainState, 'account'>): PassedValidations {
  if (!account.data?.username) return { isLoaded: false };
  const schemas = account.data.schemas ?? [];
  const hasPassed = (name: string) =>
    schemas.some(({ schema, status }) => schema === name && status === kycStatuses.KYC_STATUS_OK);
  const isFullValidated = hasPassed(SCHEMA_FULL);
  return { isLoaded: true, isFullValidated, isShortValidated: isFullValidated || hasPassed(SCHEMA_SHORT) };
}

/**
 * Returns which validations the signed-in customer has passed. If they only have to be checked once a button
 * is pressed, use `requireValidation` instead.
 */
export function useValidationStatus() {
  const account = useSelector((state: DomainState) => state.account);
  const validations = useSelector((state: DomainState) => state.validation.validationSchemas?.data) ?? [];

  return {
    ...getPassedValidations({ account }),
    /** Whether a validation is being reviewed. */
    isUserWaiting: validations.some(({ process }) => getDisplayedStatus(process?.status) === processing),
    /** The validations that the account's country asks for. */
    getUserSchemas: (): SchemaLabel[] =>
      account.data?.country === countryCodes.BRAZIL ? [shortSchema, fullSchema] : [fullSchema],
    /** Returns undefined for a status without a description. */
    getSchemaStatus: (name: string) => {
      const accountSchema = account.data?.schemas?.find(({ schema }) => schema === name);
      const validation =
        accountSchema && validations.find(({ id }) => String(id) === String(accountSchema.kyc_id));
      return getDisplayedStatus(validation?.process?.status);
    },
  };
}
