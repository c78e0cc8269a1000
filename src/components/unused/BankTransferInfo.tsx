import { Card } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { BankField, BankFieldRow } from '../bank/BankField';
import { useCopy } from '../copy/useCopy';
import { cardStyle } from './cardStyle';

interface BankTransferInfoProps {
  cbu: string;
  bankAccountType: string;
  bankName: string;
  ownerName?: string;
  cuit?: string;
}

/** The data of an Argentine account. New screens use `BankDataCard`. */
export function BankTransferInfo({ cbu, bankAccountType, bankName, ownerName, cuit }: BankTransferInfoProps) {
  const { t } = useTranslation();
  const { copyWithAlert } = useCopy();
  return (
    <Card style={cardStyle}>
      <BankField label={t('cbu')} value={cbu} valueType="Bold" onCopy={copyWithAlert} />
      <BankFieldRow>
        <BankField label={t('holder')} value={ownerName} />
        <BankField label={t('type_of_account')} value={bankAccountType} />
      </BankFieldRow>
      <BankFieldRow>
        <BankField label={t('bank')} value={bankName} />
        <BankField label={t('cuit')} value={cuit} />
      </BankFieldRow>
    </Card>
  );
}
