import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import type { AppAction } from '@/store/slice';
import { useAppDispatch } from '@/store/useAppDispatch';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { getPersonalDataFields, type PersonalDataField } from './personalDataModel';

/** The screen on which each value is corrected, and the analytics event for opening it. */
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

/** Returns the personal data that the card service needs, and whether any of it has an invalid format. */
export function useUserCardDataValidation() {
  const { t } = useTranslation();
  const form = useSelector(({ card }: RootState) => card.updateDataForm);
  const provinces = useSelector((state: RootState) => state.provinces.data);
  const country = useSelector(accountCountrySelector);
  const fields = getPersonalDataFields(form, { country, provinces, t });
  return {
    someFormatIsInvalid: fields.some(({ value, isValidFormat }) => !isValidFormat(value)),
    invalidFormFields: fields.map((field): CardDataField => {
      const { route, event } = corrections[field.key];
      return {
        ...field,
        onPressText: t('zelto_card_onboarding_modal_invalid_data_button_change'),
        onPress: () => {
          logCardEvent(event);
          navigationService.navigate(route);
        },
      };
    }),
  };
}

/** Validates the text in the field of a correction screen. An empty field isn't marked as an error. */
export function useFieldValidation(key: CardDataField['key'], text: string) {
  const { invalidFormFields } = useUserCardDataValidation();
  const isValid = invalidFormFields.find((field) => field.key === key)?.isValidFormat(text) ?? false;
  const invalidState = text === '' ? 'Default' : 'Error';
  const state = isValid ? 'Success' : invalidState;
  return { isValid, state } as const;
}

/** Returns a function that stores a correction, confirms the change with a toast and goes back. */
export function useSaveCorrection() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  return (correction: AppAction) => {
    dispatch(correction);
    const textToast = t('zelto_card_invalid_modal_data_changed_value_toast');
    showToast(textToast);
    navigationService.goBack();
  };
}
