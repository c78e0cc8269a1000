import type { AnalyticsEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import type { StepName } from './schemas';

/** Analytics events of the steps: names, or whole events to which `withParams` adds the parameters. */
export const VALIDATION_EVENTS = {
  SELECT_COUNTRY: {
    SELECT_KYC_ACTIVATE_COUNTRY_TYC: 'select_kyc_welcome_country_tyc',
    SELECT_KYC_ACTIVATE_COUNTRY_CONTINUE: 'select_kyc_welcome_country_continue',
    VIEW_KYC_ACTIVATE_COUNTRY: 'view_kyc_welcome_country',
  },
  PERSONAL_DATA: {
    INPUT_KYC_PERSONAL_DATA: 'input_kyc_personal_data',
    VIEW_KYC_PERSONAL_DATA: 'view_kyc_personal_data',
    SELECT_KYC_PERSONAL_DATA_CONTINUE: 'select_kyc_personal_data_continue',
  },
  PERSONAL_ADDRESS: {
    INPUT_KYC_PERSONAL_ADDRESS: 'input_kyc_personal_address',
    VIEW_KYC_PERSONAL_ADDRESS: 'view_kyc_personal_address',
    SELECT_KYC_PERSONAL_ADDRESS_CONTINUE: 'select_kyc_personal_address_continue',
  },
  PERSONAL_AFIP: {
    VIEW_KYC_PERSONAL_AFIP: 'view_kyc_personal_afip',
    SELECT_KYC_PERSONAL_AFIP_CONDITION: 'select_kyc_personal_afip_condition',
    SELECT_KYC_PERSONAL_AFIP_CONTINUE: 'select_kyc_personal_afip_continue',
  },
  ACCOUNT_VALIDATION_INTRO: {
    VIEW_KYC_WELCOME: 'view_kyc_welcome',
    SELECT_KYC_WELCOME_CONTINUE: 'select_kyc_welcome_continue',
  },
  HOME_KYC_REMINDERS: {
    SELECT_HOME_KYC_ACTIVATE: actionEvent('select_home_kyc_activate'),
    SELECT_MODAL_KYC_ACTIVATE: actionEvent('select_modal_kyc_activate'),
  },
  BR_CEP: {
    VIEW_KYC_PERSONAL_CEP: viewEvent('view_kyc_personal_cep'),
    SELECT_KYC_PERSONAL_CEP_CONTINUE: actionEvent('select_kyc_personal_cep_continue'),
  },
  PHONE_VERIFICATION: {
    VIEW_KYC_PHONE: viewEvent('view_kyc_phone'),
    SELECT_KYC_PHONE_CONTINUE: actionEvent('select_kyc_phone_continue'),
  },
  PHONE_VERIFICATION_CODE: {
    VIEW_KYC_PHONE_CODE: viewEvent('view_kyc_phone_code'),
    SELECT_KYC_PHONE_CODE_CONTINUE: actionEvent('select_kyc_phone_code_continue'),
    SELECT_KYC_PHONE_CODE_NO_RECEIVE: actionEvent('select_kyc_phone_code_no_receive'),
  },
  IDENTITY_VALIDATION: {
    VIEW_KYC_IDENTITY_VALIDATION: viewEvent('view_kyc_identity_validation'),
    SELECT_KYC_IDENTITY_VALIDATION_CONTINUE: actionEvent('select_kyc_identity_validation_continue'),
  },
  ADDRESS_PROOF: {
    VIEW_KYC_PERSONAL_ADDRESS_CAMERA: viewEvent('view_kyc_personal_address_camera'),
    SELECT_KYC_PERSONAL_ADDRESS_CAMERA: actionEvent('select_kyc_personal_address_camera'),
  },
  PHOTO_PREVIEW: {
    VIEW_KYC_PERSONAL_ADDRESS_VALIDATION: viewEvent('view_kyc_personal_address_validation'),
    SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_CONTINUE: actionEvent(
      'select_kyc_personal_address_validation_continue',
    ),
    SELECT_KYC_PERSONAL_ADDRESS_VALIDATION_RETRY: actionEvent('select_kyc_personal_address_validation_retry'),
  },
  END_WIZARD: {
    VIEW_KYC_COMPLETE: 'view_kyc_complete',
    SELECT_KYC_COMPLETE_HOME: actionEvent('select_kyc_complete_home'),
    SELECT_KYC_COMPLETE_STATUS: actionEvent('select_kyc_complete_status'),
  },
} as const;

export const SEGMENT_EVENTS_VALIDATION = {
  VIEW_KYC_ACTIVATE_SCREEN: 'view_kyc_activate_screen',
  SELECT_KYC_ACTIVATE_SCREEN: 'select_kyc_activate_screen',
  SELECT_KYC_ACTIVATE_OPTION: 'select_kyc_activate_option',
} as const;

/** Names of the steps in the events that the wizard's header sends. For all other steps the name is empty. */
export const analyticsNames: Partial<Record<StepName, string>> = {
  AccountValidationIntro: 'start_activation',
  PersonalData: 'personal_information',
  AddressInfo: 'address',
  Occupation: 'occupation',
  RegisteredTaxPayer: 'registered_tax_payer',
  PhoneVerification: 'register_phone_steps',
  ValidateOTP: 'validate_otp',
  DecideProviderKyc: 'decide_provider_kyc',
  EndWizard: 'end_wizard',
};

/** Returns a copy of the event with these parameters. */
export const withParams = (event: AnalyticsEvent, params: Record<string, unknown>): AnalyticsEvent =>
  event.segment ? actionEvent(event.segment.name, params) : viewEvent(event.segmentView?.name ?? '', params);
