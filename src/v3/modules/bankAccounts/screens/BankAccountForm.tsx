import { Card, Input, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BankField } from '@/components/bank/BankField';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { LoadError } from '@/components/LoadError';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { formatDocumentNumber } from '@/money/accounts/accountNumbers';
import { type FormField, getAccountTypes, getInputType } from '../bankAccountModel';
import { useBankAccountForm } from '../useBankAccountForm';

type Form = ReturnType<typeof useBankAccountForm>;

/** Screen on which customers add a bank account of their own. */
export default function BankAccountForm() {
  const { t } = useTranslation();
  const form = useBankAccountForm();
  useNavigationHeaderTitle('associate_bank_account');

  if (form.account.state !== 'success') return <LoadingOrError {...form.account} />;
  if (form.isLoading) return <Loader />;
  if (form.areBanksMissing)
    return (
      <Page>
        <LoadError onRetry={form.loadBanks} />
      </Page>
    );
  return (
    <Page>
      <View style={styles.page}>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
        >
          <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
            {t('add_account_information_country', {
              DI: form.idType ? t(form.idType) : t('id').toLocaleLowerCase(),
            })}
          </TextView>
          <Card disabledOnPress style={styles.owner}>
            <BankField label={t('owner_name')} value={form.ownerName} valueType="Bold" />
            <BankField
              label={t(form.idType || 'id')}
              value={formatDocumentNumber(form.idType, form.idNumber)}
              valueType="Bold"
            />
          </Card>
          {form.fields.map((field) => (
            <FormInput key={field.field} field={field} form={form} />
          ))}
        </ScrollView>
        <NorvelaButton
          testID="btn-bank-form-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('associate_account')}
          disabled={form.isDisabled}
          onPress={form.send}
        />
      </View>
    </Page>
  );
}

function FormInput({ field, form }: { field: FormField; form: Form }) {
  const { t } = useTranslation();
  const { control, labelKey, name, errorKey, max } = field;
  const value = form.values[field.field] ?? '';
  if (control === 'bank' || control === 'type') {
    const isBank = control === 'bank';
    const bankOptions = form.banks.map((bank) => ({ label: bank.name, value: bank.code }));
    const typeOptions = getAccountTypes(form.country).map((type) => ({
      label: t(type.labelKey, { currency: 'pesos' }),
      value: type.value,
    }));
    return (
      <ModalPicker
        showLabel
        label={t(labelKey)}
        title={isBank ? t('add_bank_select_bank') : ''}
        searchable={isBank}
        placeholder={t('select')}
        options={isBank ? bankOptions : typeOptions}
        value={value}
        selectValue={(selected) => form.change(field, selected)}
      />
    );
  }
  return (
    <Input
      testID={`input-${name}`}
      label={t(labelKey)}
      inputState={{ type: getInputType(field, value), text: errorKey && t(errorKey, { max }) }}
      textInputProps={{
        value,
        keyboardType: control === 'number' ? 'numeric' : 'default',
        autoCorrect: false,
        autoComplete: 'off',
      }}
      onChangeText={(text) => form.change(field, text)}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: Spacing.space16V },
  content: { gap: Spacing.space24V, paddingVertical: 8 },
  owner: { gap: 12, padding: 16 },
});
