import { useSelector } from 'react-redux';
import { countryCodes, kycSchemas, kycStatuses } from './basics';
import type { DomainState } from './host';

const { SCHEMA_FULL, SCHEMA_SHORT } = kycSchemas;

interface SchemaLabel {
  value: typeof SCHEMA_FULL | typeof SCHEMA_SHORT;
  /** Translation key, like `text` below. */
  label: string;
}

const fullLabel: SchemaLabel = { value: SCHEMA_FULL, label: 'validation_incomplete_modal_label_full' };
const shortLabel: SchemaLabel = { value: SCHEMA_SHORT, label: 'validation_incomplete_modal_label_short' };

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

const schemaStatuses: Readonly<Record<string, SchemaStatus>> = {
  WTG: pending,
  OK: done,
  DIS: rejected,
  EXP: rejected,
};
/** With every other code a provider, the exchange or a person looks at it. */
const schemaStatusOf = (status?: string | null): SchemaStatus =>
  status ? (schemaStatuses[status] ?? processing) : pending;

/** How far the signed-in user is validated. */
export function useValidationStatus() {
  const schemas = useSelector((state: DomainState) => state.account.data?.schemas) ?? [];
  const country = useSelector((state: DomainState) => state.account.data?.country);
  const validations = useSelector((state: DomainState) => state.validation.validationSchemas?.data) ?? [];

  const hasPassed = (name: string) =>
    schemas.some(({ schema, status }) => schema === name && status === kycStatuses.KYC_STATUS_OK);
  const isFullValidated = hasPassed(SCHEMA_FULL);

  return {
    isFullValidated,
    isShortValidated: isFullValidated || hasPassed(SCHEMA_SHORT),
    /** Some validation is being looked at. */
    isUserWaiting: validations.some(({ process }) => schemaStatusOf(process?.status) === processing),
    /** The validations that the account's country asks for. */
    getUserSchemas: (): SchemaLabel[] =>
      country === countryCodes.BRAZIL ? [shortLabel, fullLabel] : [fullLabel],
    getSchemaStatus: (name: string): SchemaStatus => {
      const entry = schemas.find(({ schema }) => schema === name);
      const validation = entry && validations.find(({ id }) => String(id) === String(entry.kyc_id));
      return schemaStatusOf(validation?.process?.status);
    },
  };
}
