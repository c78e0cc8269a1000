import { Card, NorvelaButton, Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { ScrollView, StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Page } from '@/components/Page';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { formatDocumentNumber } from '@/money/accounts/accountNumbers';

/** The fields whose labels come from the route parameter `labels`. */
const LABELLED_FIELDS = ['bank_name', 'bank_account_type', 'agencia', 'bank_account_number'] as const;

const isLabelledField = (key: string): key is (typeof LABELLED_FIELDS)[number] =>
  (LABELLED_FIELDS as readonly string[]).includes(key);

/**
 * Screen for checking the details of a bank account before it is saved. Any flow can open it.
 * `BankAccountForm` saves without it.
 */
export default function ConfirmBankForm() {
  const { t, data, keys, labels, onConfirm } = useRouteParams('ConfirmBankForm');
  useScreenTitle(t('confirm_info'));
  const styles = useThemeAwareObject(createStyles);

  const renderRow = (key: string) => {
    if (key === 'cbu')
      return <CalculatorRow key={key} text={t('bank_account_number_alias')} value={data.cbu} />;
    if (!isLabelledField(key)) return null;
    return <CalculatorRow key={key} text={t(labels[key] ?? key)} value={data[key] ?? ''} />;
  };

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <Card disabledOnPress style={styles.card}>
          <CalculatorRow text={t('name_holder')} value={data.owner_name} />
          <CalculatorRow
            text={data.owner_id_type}
            value={formatDocumentNumber(data.owner_id_type, data.owner_id_number)}
          />
          <View style={styles.rule} />
          {keys.map(renderRow)}
        </Card>
      </ScrollView>
      <NorvelaButton buttonType="PRIMARY" buttonSize="LARGE" text={t('confirm')} onPress={onConfirm} />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('modify_account')}
        onPress={() => navigationService.pop()}
      />
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingVertical: 8 },
    card: { padding: 16 },
    rule: { height: 1, marginVertical: 6, backgroundColor: theme.stroke.neutralLighter },
  });
