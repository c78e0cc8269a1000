import { Alert, Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { BankDataCard, type BankDataRow } from '@/components/bank/BankDataCard';
import { GatewayGate, GatewayUnavailable } from '@/components/bank/GatewayGate';
import { getConditionsKey } from '@/components/bank/ModalTranfer';
import { useBankDataInfo } from '@/components/bank/useBankDataInfo';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import type { CountryCode } from '@/lib/core/countries';
import { formatDocumentNumber } from '@/money/accounts/accountNumbers';
import { accountCountrySelector } from '@/store/selectors';

/** Screen with the exchange's bank account, to which customers transfer money from their own bank. */
export default function CashInBankData() {
  return (
    <GatewayGate gateway="bank-transfer" action="DEPOSIT">
      <Account />
    </GatewayGate>
  );
}

function Account() {
  const { t } = useTranslation();
  const { rows, conditionsKey, hasNone, isLoading, isError, load } = useCashInBankData();
  useScreenTitle(hasNone ? '' : t('ready_account_number'));

  if (isLoading) return <Loader />;
  if (hasNone) return <GatewayUnavailable action="DEPOSIT" />;
  if (isError) return <LoadError onRetry={load} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <BankDataCard rows={rows} />
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Info"
          titleText={t(conditionsKey)}
          numberOfLinesForTitle={4}
        />
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Pending"
          titleText={t('remember_accreditation_time')}
          numberOfLinesForTitle={3}
        />
      </ScrollView>
      <NorvelaButton
        testID="deposit-bank-data-go-home"
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('go_dashboard')}
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

function useCashInBankData() {
  const { t } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const { bankTransferInfoCountryRows, account, ...loadState } = useBankDataInfo({ action: 'DEPOSIT' });
  const { bank_name, agencia, bank_account_type, bank_account_number, owner_id_type, owner_id_number } =
    account ?? {};

  const brazilianRows: BankDataRow[] = [
    { items: [{ title: t('bank'), value: bank_name ?? '', canCopy: true }] },
    {
      items: [
        { title: t('agencia'), value: agencia ?? '', canCopy: true },
        {
          title: bank_account_type ? t(bank_account_type) : '',
          value: bank_account_number ?? '',
          canCopy: true,
        },
      ],
    },
    {
      items: [
        {
          title: owner_id_type ? t(owner_id_type) : '',
          value: formatDocumentNumber(owner_id_type, owner_id_number ?? ''),
          copied: owner_id_number,
          canCopy: true,
        },
      ],
    },
    { items: [{ title: t('holder'), value: account?.owner_name ?? '' }] },
  ];
  // Countries without rows offer no deposits to the exchange's bank account.
  const rowsByCountry: Partial<Record<string, BankDataRow[]>> = {
    AR: [],
    BR: brazilianRows,
    CO: bankTransferInfoCountryRows,
    MX: [],
    ES: bankTransferInfoCountryRows,
    UY: [],
  } satisfies Record<CountryCode, BankDataRow[]>;

  return {
    ...loadState,
    rows: rowsByCountry[country ?? ''] ?? [],
    conditionsKey: getConditionsKey(country, 'bank-transfer'),
  };
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V, paddingVertical: 8 } });
