import { TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { arrowFieldImg } from '@/assets/bitmaps/icons';
import { CustomSelector } from '../selection/CustomSelector';
import { matchesSearch, type PreviewControls, type SelectorRecord } from '../selection/selectorRecord';
import { Input } from './Input';

export interface PhoneCountry extends SelectorRecord {
  callingCode?: string;
}

interface PhoneInputProps<Country extends PhoneCountry> {
  /** The sections of the country list, in the order of `sectionTitles`. */
  data: readonly (readonly Country[])[];
  sectionTitles: readonly string[];
  selectedCountry?: Country;
  onChangeCountry: (country: Country) => void;
  /** Without the calling code. */
  phone?: string;
  onChangePhone: (phone: string) => void;
  label?: string;
  placeholder?: string;
  errorText?: string;
  success: boolean;
  onSubmitEditing?: () => void;
}

/** Field for a phone number, with a selector for the country and its calling code. */
export function PhoneInput<Country extends PhoneCountry>({
  data,
  sectionTitles,
  selectedCountry,
  onChangeCountry,
  phone = '',
  onChangePhone,
  label = '',
  placeholder,
  errorText = '',
  success,
  onSubmitEditing,
}: PhoneInputProps<Country>) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState('');
  const isMatch = (country: Country) => matchesSearch(country, searchText);
  return (
    <Input
      animatedLabel={false}
      autoFocus
      keyboard="number-pad"
      autoComplete="tel-national"
      returnKey="next"
      borderBottomWidth={0}
      label={label}
      aria-label={label || t('phone_input')}
      placeholder={placeholder}
      text={phone}
      onChangeTextCallbackChild={onChangePhone}
      onSubmitEditing={onSubmitEditing}
      success={success}
      error={errorText !== ''}
      errorText={errorText}
      textInputStyle={styles.number}
    >
      <View style={styles.country}>
        <CustomSelector
          search
          alphabet
          onSearch={setSearchText}
          onToggle={() => setSearchText('')}
          data={data.map((countries) => countries.filter(isMatch))}
          sectionTitles={sectionTitles}
          selected={selectedCountry}
          onSelect={onChangeCountry}
          preview={CallingCode}
        />
      </View>
    </Input>
  );
}

function CallingCode({ image, callingCode, onPress, disabled }: PhoneCountry & PreviewControls) {
  const { theme } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={callingCode}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.code, pressed && styles.pressed]}
    >
      <Image
        source={arrowFieldImg}
        alt=""
        style={[styles.arrow, { tintColor: theme.textColor.neutralLight }]}
      />
      {image}
      <TextView fontSize="Sm">{callingCode}</TextView>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  number: { fontSize: 16 },
  country: { marginRight: 16 },
  /** Aligns the calling code with the number. */
  code: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 30, paddingBottom: 6 },
  pressed: { opacity: 0.5 },
  arrow: { width: 11, height: 7 },
});
