import { BottomSheet, Card, NorvelaButton, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { formatAccountNumber, kindOfDocument } from '@/money/accounts/accountNumbers';
import type { SearchBankAccount } from '@/money/accounts/receivers';

interface SearchBankAccountBottomSheetProps {
  searchBankAccount?: SearchBankAccount;
  visible: boolean;
  onClose: () => void;
  onContinue: () => void;
}

/** Bottom sheet with the owner of an account, for the customer to check before money is sent there. */
export function SearchBankAccountBottomSheet({
  searchBankAccount: account,
  visible,
  onClose,
  onContinue,
}: SearchBankAccountBottomSheetProps) {
  const { t } = useTranslation();
  const line = (label: string | undefined, value: string | undefined) => (
    <TextView fontSize="BodyM" textAlign="Left">
      {`${label}: `}
      <TextView fontSize="BodyM" fontType="Bold">
        {value}
      </TextView>
    </TextView>
  );
  return (
    <BottomSheet isList show={visible} onClose={onClose} accessibilityLabel={account?.ownerName}>
      <InitialsWithText
        title={account?.ownerName}
        subtitle={account?.ownerId}
        idType={account && kindOfDocument(account.ownerIdType, account.ownerId)}
      />
      <Card disabledOnPress style={styles.card}>
        {line(t('account'), account?.bankName)}
        {line(account?.bankAccountType, formatAccountNumber(account?.bankAccountNumber ?? ''))}
      </Card>
      <NorvelaButton
        testID="btn-search-bank-account-bottom-sheet-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        onPress={onContinue}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ card: { gap: 8, padding: 16, marginVertical: 20 } });
