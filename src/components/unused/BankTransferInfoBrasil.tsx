import { Card } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { BankField, BankFieldRow } from '../bank/BankField';
import { useCopy } from '../copy/useCopy';
import { cardStyle } from './cardStyle';

interface BankTransferInfoBrasilProps {
  bankName: string;
  agencia: string;
  /** Label of the account number, shown without translation. */
  bankAccountType: string;
  bankAccountNumber: string;
  /** Label of the document's number. */
  ownerIdType?: string;
  ownerIdNumber?: string;
  ownerName?: string;
}

/** The data of a Brazilian account; each piece can be copied. New screens use `BankDataCard`. */
export function BankTransferInfoBrasil(account: BankTransferInfoBrasilProps) {
  const { t } = useTranslation();
  const { copyWithToast } = useCopy();
  return (
    <Card style={cardStyle}>
      <BankField label={t('bank')} value={account.bankName} onCopy={copyWithToast} />
      <BankFieldRow>
        <BankField label={t('agencia')} value={account.agencia} onCopy={copyWithToast} />
        <BankField label={account.bankAccountType} value={account.bankAccountNumber} onCopy={copyWithToast} />
      </BankFieldRow>
      <BankField label={account.ownerIdType} value={account.ownerIdNumber} onCopy={copyWithToast} />
      <BankField label={t('holder')} value={account.ownerName} onCopy={copyWithToast} />
    </Card>
  );
}
