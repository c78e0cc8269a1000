import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import type { AppAction } from '@/store/slice';
import { tellCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { type PersonalDataField, personalDataFields } from './personalDataModel';

/** Where each thing is corrected, and what analytics hear of it. */
const corrections = {
  motherName: {
    route: 'ChangeMotherNameCard',
    event: ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME,
  },
  birthday: {
    route: 'ChangeBirthdayCard',
    event: ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY,
  },
  phone: {
    route: 'ChangePhoneNumberCard',
    event: ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_PHONE,
  },
  full_address: {
    route: 'ChangeFullAddressCard',
    event: ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_ADDRESS,
  },
} as const;

export interface CardDataField extends PersonalDataField {
  onPress: () => void;
  onPressText: string;
}

/** What the card service needs to know of the customer, and whether it would take it all. */
export function useUserCardDataValidation() {
  const { t } = useTranslation();
  const form = useSelector(({ card }: RootState) => card.updateDataForm);
  const provinces = useSelector((state: RootState) => state.provinces.data);
  const country = useSelector(accountCountrySelector);
  const fields = personalDataFields(form, { country, provinces, t });
  return {
    someFormatIsInvalid: fields.some(({ value, isValidFormat }) => !isValidFormat(value)),
    invalidFormFields: fields.map((field): CardDataField => {
      const { route, event } = corrections[field.key];
      return {
        ...field,
        onPressText: t('zelto_card_onboarding_modal_invalid_data_button_change'),
        onPress: () => {
          tellCardEvent(event);
          navigationService.navigate(route);
        },
      };
    }),
  };
}

/** The state of one text that is being typed, by the rule of its field. */
export function useFieldCheck(key: CardDataField['key'], text: string) {
  const { invalidFormFields } = useUserCardDataValidation();
  const isValid = invalidFormFields.find((field) => field.key === key)?.isValidFormat(text) ?? false;
  const state = isValid ? 'Success' : text === '' ? 'Default' : 'Error';
  return { isValid, state } as const;
}

/** Keeps a correction, says so, and leads back. */
export function useCorrection() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  return (correction: AppAction) => {
    dispatch(correction);
    const textToast = t('zelto_card_invalid_modal_data_changed_value_toast');
    showToast(textToast);
    navigationService.goBack();
  };
}
