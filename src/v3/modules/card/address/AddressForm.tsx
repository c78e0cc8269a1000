import { Input, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import type { RootState } from '@/store/rootReducer';
import type { CardShipmentAddress } from '@/store/slices/card';
import type { CardCountry } from '../personalData/personalDataModel';
import { type AddressField, COUNTRY_INPUTS, getFieldState } from './addressModel';

interface AddressFormProps {
  country: CardCountry;
  address: CardShipmentAddress;
  /**
   * Called with the changed fields only. Autofill changes all fields before the next render, so a whole
   * address would bring back old values.
   */
  onChange: (changed: Partial<CardShipmentAddress>) => void;
}

/** Form with the address fields of the country's card service. Each shows whether it would be accepted. */
export function AddressForm({ country, address, onChange }: AddressFormProps) {
  return (
    <View style={styles.fields}>
      {COUNTRY_INPUTS[country].map((field) => {
        const change = (value: string) => onChange({ [field.name]: value });
        const Field = field.isPicker ? ProvincePicker : AddressInput;
        return <Field key={field.name} field={field} value={address[field.name]} onChange={change} />;
      })}
    </View>
  );
}

interface FieldProps {
  field: AddressField;
  value: string;
  onChange: (value: string) => void;
}

/** Returns the translated label. Optional fields are marked as such. */
function useLabel({ labelKey, isRequired }: AddressField): string {
  const { t } = useTranslation();
  return isRequired ? t(labelKey) : `${t(labelKey)} ${t('zelto_card_request_virtual_card_optional_input')}`;
}

function AddressInput({ field, value, onChange }: FieldProps) {
  const { t } = useTranslation();

  // The card service refuses "12/3" as a number, and streets with curly apostrophes, which phones type.
  const handleChangeText = (text: string) =>
    onChange(field.name === 'number' ? text.replace('/', '-') : text.replaceAll('’', "'"));

  return (
    <Input
      label={useLabel(field)}
      inputState={{ type: getFieldState(field, value), text: t(field.errorKey) }}
      textInputProps={{ value, keyboardType: field.isNumeric ? 'number-pad' : 'default', autoCorrect: false }}
      onChangeText={handleChangeText}
      testID={`card-address-${field.name}`}
    />
  );
}

function ProvincePicker({ field, value, onChange }: FieldProps) {
  const { t } = useTranslation();
  const provinces = useSelector((state: RootState) => state.provinces.data);
  const options = provinces.map(({ code, name }) => ({ label: name, value: code }));
  return (
    <ModalPicker
      showLabel
      label={useLabel(field)}
      options={[{ label: t('selector_preview_select'), value: '', enabled: false }, ...options]}
      placeholder={{ label: t('selector_preview_select'), value: '' }}
      value={value}
      selectValue={onChange}
      error={value === ''}
      errorLabel={value === '' ? t(field.errorKey) : ''}
    />
  );
}

const styles = StyleSheet.create({ fields: { gap: Spacing.space24V } });
