import { SearchBar } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

interface SearchFieldProps {
  value: string;
  onChange: (text: string) => void;
  /** Translated; without it the usual one. */
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
}

/** Narrows a list while the customer types. Names and tickers are neither corrected nor completed. */
export function SearchField({ value, onChange, placeholder, style }: SearchFieldProps) {
  const { t } = useTranslation();
  const label = placeholder ?? t('search');
  return (
    <SearchBar
      isIcon
      inputProps={{
        value,
        onChangeText: onChange,
        placeholder: label,
        accessibilityLabel: label,
        autoCapitalize: 'none',
        autoCorrect: false,
        autoComplete: 'off',
      }}
      secondaryIcon={{ name: 'CloseCross', onPress: () => onChange('') }}
      containerStyle={style}
    />
  );
}
