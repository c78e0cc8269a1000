import { Card, TextView } from '@zelto/norvela';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { BankField, BankFieldRow } from '../bank/BankField';
import { useCopy } from '../copy/useCopy';
import { cardStyle } from './cardStyle';

interface BankTransferInfoColombiaProps {
  t: (key: string) => string;
  bankName?: string;
  bank_account_number?: string;
  /** Per cent. */
  fee?: string | number;
  limitMax?: string;
  limitMin?: string;
  ownerName?: string;
  bankAccountType?: string;
  /** Translation key of the document's kind. */
  ownerIdType?: string;
  ownerIdNumber?: string;
}

/** The data of a Colombian account, and how much may be deposited. New screens use `BankDataCard`. */
export function BankTransferInfoColombia({
  t,
  bank_account_number,
  fee,
  ownerIdType,
  ...account
}: BankTransferInfoColombiaProps) {
  const { copyWithToast } = useCopy();
  const { feeRate: formatFeeRate } = useMoneyFormat();
  return (
    <Card disabledOnPress style={cardStyle}>
      <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLight" textAlign="Left">
        {t('limits_for_depositing_today')}
      </TextView>
      <BankFieldRow>
        <BankField label={t('max_limit')} value={account.limitMax} valueType="Bold" />
        <BankField label={t('min_limit')} value={account.limitMin} valueType="Bold" />
      </BankFieldRow>
      <BankFieldRow>
        <BankField label={t('bank_name')} value={account.bankName} valueType="Bold" />
        <BankField
          label={t('commission')}
          value={fee === undefined ? '' : formatFeeRate(fee)}
          valueType="Bold"
        />
      </BankFieldRow>
      <BankField
        label={t('bank_account_number')}
        value={bank_account_number}
        valueType="Bold"
        onCopy={copyWithToast}
      />
      <BankFieldRow>
        <BankField label={t('holder')} value={account.ownerName} />
        <BankField label={t('type_of_account')} value={account.bankAccountType} />
      </BankFieldRow>
      <BankField label={ownerIdType && t(ownerIdType)} value={account.ownerIdNumber} />
    </Card>
  );
}
