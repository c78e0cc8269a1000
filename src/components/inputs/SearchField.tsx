import { SearchBar } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';

interface SearchFieldProps {
  value: string;
  onChange: (text: string) => void;
  /** Already translated. The default is "Search". */
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
}

/** Search field for a list. Names and tickers are neither autocorrected nor autocompleted. */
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
