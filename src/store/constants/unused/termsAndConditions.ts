import type { TycSummary } from '../../slices/termsAndConditions';

export const DEFAULT_VALUE_TYC_SUMMARY: TycSummary = {
  accepted: undefined,
  code: '',
  id: '',
  name: '',
  country: '',
  expiration_date: '',
  link: '',
  user_date_until: '',
  extra: { cta: undefined, description: undefined, title: undefined },
};
