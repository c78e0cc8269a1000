import { Input, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useDataContext } from '../core/data';
import { host } from '../host';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { Screen } from '../ui/Screen';
import { useAmountField } from '../ui/useAmountField';
import { useBlurWithKeyboard } from '../ui/useBlurWithKeyboard';
import { checkFees, formatFees, parseFees, type TypedFees } from './customGasModel';

const GWEI_DECIMALS = 9;

/** Screen on which customers who know how gas works set the fees by hand. */
export default function SelectCustomPriority() {
  const { t } = useTranslation();
  const { customGasFees, setCustomGasFees, setUseCustomGasFees } = useDataContext();
  const { minMaxFee, leastGas, suggested = null } = useWalletParams('SelectCustomGas') ?? {};
  const [fees, setFees] = useState(() => formatFees(customGasFees ?? suggested));
  /** The fees when the customer last left a field. Their errors stay until they leave a field again. */
  const [finishedFees, setFinishedFees] = useState(fees);
  useBlurWithKeyboard();
  const leastFees = { maxFee: minMaxFee, gas: leastGas };
  const { limitError, maxFeeError } = checkFees(finishedFees, leastFees);
  const { canSave } = checkFees(fees, leastFees);

  const getFieldProps = (name: keyof TypedFees, decimals = GWEI_DECIMALS) => ({
    value: fees[name],
    decimals,
    onChange: (value: string) => setFees({ ...fees, [name]: decimals ? value : value.replace('.', '') }),
    onBlur: () => setFinishedFees(fees),
    testID: `custom-gas-${name}`,
  });
  const handleSave = () => {
    setCustomGasFees(parseFees(fees));
    setUseCustomGasFees(true);
    walletNavigation.goBack();
  };
  return (
    <Screen
      footer={
        <NorvelaButton
          testID="save-custom-gas-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('orvane_mobile_save')}
          disabled={!canSave}
          onPress={handleSave}
        />
      }
    >
      <Field
        {...getFieldProps('maxFee')}
        label={t('orvane_mobile_custom_gas_base_fee')}
        error={maxFeeError && t(maxFeeError)}
        title={t('orvane_mobile_max_fee_title')}
        text={t('orvane_mobile_max_fee_subtitle')}
      />
      <Field
        {...getFieldProps('tip')}
        label={t('orvane_mobile_custom_gas_max_priority')}
        title={t('orvane_mobile_max_priority_title')}
        text={t('orvane_mobile_max_priority_subtitle')}
      />
      <Field
        {...getFieldProps('limit', 0)}
        label={t('orvane_mobile_custom_gas_gas_limit')}
        error={limitError && t(limitError, { gas: leastGas && host.formatAmountWithCode(leastGas) })}
        title={t('orvane_mobile_gas_limit_title')}
        text={t('orvane_mobile_gas_limit_subtitle')}
      />
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_custom_gas_info')}
      </TextView>
    </Screen>
  );
}

interface FieldProps {
  label: string;
  value: string;
  decimals: number;
  onChange: (value: string) => void;
  onBlur: () => void;
  error?: string;
  testID: string;
  /** Title and text of the bottom sheet that explains the field. */
  title: string;
  text: string;
}

function Field({ label, value, decimals, onChange, onBlur, error, testID, title, text }: FieldProps) {
  const { theme } = useTheme();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  const { onChangeText, ...field } = useAmountField(value, decimals, onChange);
  return (
    <View style={styles.field}>
      <View style={styles.input}>
        <Input
          label={label}
          testID={testID}
          inputState={error ? { type: 'Error', text: error } : { type: 'Default' }}
          onChangeText={onChangeText}
          textInputProps={{ ...field, onBlur }}
        />
      </View>
      <Pressable role="button" aria-label={title} hitSlop={12} onPress={() => setExplanationOpen(true)}>
        <NorvelaSvg name="Question" width={20} height={20} color={{ fill: theme.textColor.primary }} />
      </Pressable>
      <ExplanationSheet
        testID="commission-fees-bottomsheet"
        isOpen={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={title}
        text={text}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  input: { flex: 1 },
});
