import type { Translate } from '@/lib/core/host';

export const identity = {
  // The application reads neither `ID_CARD` nor `JUMIO_COUNTRIES`, so a new country needs no entry in them.
  ID_CARD: { AR: 'DNI', BR: 'CPF/CNPJ', MX: 'CURP' },
  /** Translation key. */
  DI: 'personal_data_document_id_uy',
  CEP_DIGITS: 8,
  GENDER_MASCULINE: 'M',
  GENDER_FEMENINE: 'F',
  SCAN_ERROR: 'SCAN_ERROR',
  /** In milliseconds, despite the name. */
  AWAIT_SCAN_SECONDS: 10_000,
  PROVIDERS_VALIDATION: {
    /** The application's own camera screens. */
    KYC: 'KYC',
    JUMIO: 'JUMIO',
    ANY: 'ANY',
    VERIFF: 'VERIFF',
    METAMAP: 'METAMAP',
  },
  /** Country codes as the identity provider Jumio writes them. */
  JUMIO_COUNTRIES: { AR: 'ARG', BR: 'BRA', MX: 'MEX', CO: 'COL', UY: 'UY' },
} as const;

export const GENDER_OPTIONS = (t: Translate) => [
  { label: t('masculine'), value: identity.GENDER_MASCULINE },
  { label: t('femenine'), value: identity.GENDER_FEMENINE },
];
