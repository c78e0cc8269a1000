import {
  BottomSheet,
  Card,
  Input,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
} from '@zelto/norvela';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, Keyboard, StyleSheet, type TextInputInstance, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { cleanName } from '@/lib/core/strings';
import { useGateways } from '@/money/gateways/useGateways';
import { clipboard } from '@/platform/clipboard';
import { useSuperInputSearch } from './useSuperInputSearch';

/** Search field for a destination: an account number, an alias, an e-mail address or a payment handle. */
export function SuperInputSearch() {
  const { t } = useTranslation();
  const isPayEnabled = useGateways().isEnabledGatewayAction('coelsa', 'PAY');
  const superInput = useSuperInputSearch();
  const field = useRef<TextInputInstance>(null);
  const { search, errorKey, results } = superInput;

  // Android's back key hides the keyboard, but leaves the focus in the field. The search would never start. If
  // customers leave the application, the keyboard is hidden as well, but they haven't finished typing.
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidHide', () => {
      if (AppState.currentState === 'active') field.current?.blur();
    });
    return () => subscription.remove();
  }, []);

  const scanIcon = isPayEnabled ? 'QR' : undefined;
  const icon = search ? 'CloseCross' : scanIcon;

  const handlePressIcon = () => {
    if (search) superInput.onChangeInputText('');
    else openRoute({ name: 'Pay' });
  };
  const handlePaste = async () => {
    const text = (await clipboard.read(true).catch(() => '')).trim();
    if (!text) return;
    superInput.onChangeInputText(text);
    field.current?.focus();
  };

  return (
    <View style={styles.search}>
      <View style={styles.field}>
        <View style={styles.input}>
          <Input
            testID="input-super-input"
            accessibilityLabel={t('search')}
            inputState={errorKey ? { type: 'Error', text: t(errorKey) } : { type: 'Default' }}
            icon={icon}
            enabledIconPressable={icon !== undefined}
            onPressIcon={handlePressIcon}
            onChangeText={superInput.onChangeInputText}
            textInputProps={{
              ref: field,
              value: search,
              placeholder: t('search'),
              autoCapitalize: 'none',
              autoCorrect: false,
              autoComplete: 'off',
              onBlur: superInput.onSearch,
              onSubmitEditing: superInput.onSearch,
            }}
          />
        </View>
        <View>
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="XSMALL"
            text={t('paste')}
            testID="btn-super-input-input-paste"
            showIcon
            icon={(size, fill) => (
              <NorvelaSvg name="ContentPaste" width={size} height={size} color={{ fill }} />
            )}
            onPress={handlePaste}
          />
        </View>
      </View>
      <BottomSheet
        show={results !== undefined}
        onClose={superInput.hideSearchResults}
        title={t('send_super_input_search_results_bottom_sheet_title')}
      >
        {results?.map((result) => (
          <Card
            key={result.gateway}
            testID={`super-input-result-${result.gateway}`}
            onPress={() => superInput.onPressSearchResult(result)}
            style={styles.result}
          >
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {t(result.gateway_name)}
            </TextView>
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {`${t(result.gateway_input_name)}: ${cleanName(result.gateway_input_value)}`}
            </TextView>
          </Card>
        ))}
      </BottomSheet>
      {superInput.isSearching && <Loader />}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { marginTop: Spacing.space16V },
  field: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  input: { flex: 1 },
  result: { marginBottom: Spacing.space12V, gap: 2 },
});
