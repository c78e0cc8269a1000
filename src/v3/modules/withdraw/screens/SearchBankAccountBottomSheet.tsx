import { BottomSheet, Card, NorvelaButton, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { formatAccountNumber, getDocumentType } from '@/money/accounts/accountNumbers';
import type { SearchBankAccount } from '@/money/accounts/receivers';

interface SearchBankAccountBottomSheetProps {
  searchBankAccount?: SearchBankAccount;
  visible: boolean;
  onClose: () => void;
  onContinue: () => void;
}

/** Bottom sheet with the owner of an account, for the customer to check before money is sent there. */
export function SearchBankAccountBottomSheet({
  searchBankAccount,
  visible,
  onClose,
  onContinue,
}: SearchBankAccountBottomSheetProps) {
  const { t } = useTranslation();

  const renderLine = (label: string | undefined, value: string | undefined) => (
    <TextView fontSize="BodyM" textAlign="Left">
      {`${label}: `}
      <TextView fontSize="BodyM" fontType="Bold">
        {value}
      </TextView>
    </TextView>
  );

  const { ownerName, ownerId, bankName, bankAccountType, bankAccountNumber } = searchBankAccount ?? {};
  return (
    <BottomSheet isList show={visible} onClose={onClose} accessibilityLabel={ownerName}>
      <InitialsWithText
        title={ownerName}
        subtitle={ownerId}
        idType={
          searchBankAccount && getDocumentType(searchBankAccount.ownerIdType, searchBankAccount.ownerId)
        }
      />
      <Card disabledOnPress style={styles.card}>
        {renderLine(t('account'), bankName)}
        {renderLine(bankAccountType, formatAccountNumber(bankAccountNumber ?? ''))}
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
