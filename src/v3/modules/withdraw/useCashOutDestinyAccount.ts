import type { TFunction } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { formatPixKey } from '@/money/accounts/pixKeys';
import { type ConfirmationValue, mapConfirmationValue } from '@/money/resources/confirmationValues';
import { accountDataSelector } from '@/store/selectors';
import type { Withdrawal } from './routes';
import type { DestinyAccountRow } from './screens/DestinyAccountCardDetail';
import { type Receiver, useReceiver } from './useReceiver';

/** Returns the destination of a withdrawal as rows of text, with the owner's name as the bank reports it. */
export function useCashOutDestinyAccount(withdrawal: Withdrawal): ConfirmationValue<DestinyAccountRow[]> {
  const { t } = useTranslation();
  const customer = useSelector(accountDataSelector);
  return mapConfirmationValue(useReceiver(withdrawal), (receiver) =>
    createDestinationRows(withdrawal, receiver, customer, t),
  );
}

/** Returns undefined for an unknown gateway: a withdrawal can't be confirmed without showing its destination. */
function createDestinationRows(
  { gateway, bankAccount = '', email = '', pixKey = '' }: Withdrawal,
  receiver: Receiver | null,
  customer: ReturnType<typeof accountDataSelector>,
  t: TFunction,
): DestinyAccountRow[] | undefined {
  const ownerRow: DestinyAccountRow = {
    icon: 'Person',
    title: t('cash_out_destiny_account_owner'),
    subtitle: receiver?.owner ?? '',
    description: receiver?.document,
  };
  const bankRow: DestinyAccountRow = { icon: 'Bank', title: t('bank'), subtitle: receiver?.bank ?? '' };
  const createAccountRow = (title: string, defaultNumber = ''): DestinyAccountRow => ({
    icon: 'Bank',
    title,
    subtitle: formatAccountNumber(receiver?.accountNumber ?? defaultNumber),
  });
  const savedAccountTitle = receiver?.accountType
    ? t('cash_out_destiny_account_of_type', { type: t(receiver.accountType) })
    : t('account');

  const rowsByGateway: Partial<Record<string, DestinyAccountRow[]>> = {
    'bank-transfer-cvu': [
      ownerRow,
      bankRow,
      createAccountRow(t('transaction_detail_row_cbu_cvu'), bankAccount),
    ],
    'bank-transfer': [ownerRow, bankRow, createAccountRow(savedAccountTitle)],
    pix: [
      ownerRow,
      {
        icon: 'Key',
        title: t('cash_out_destiny_account_pix_key'),
        subtitle: formatPixKey(pixKey, receiver?.keyKind),
      },
    ],
    mercadopago: [
      { ...ownerRow, subtitle: `${customer?.first_name ?? ''} ${customer?.last_name ?? ''}` },
      { ...bankRow, subtitle: t('cash_out_destiny_account_mercadolibre_bank') },
      { icon: 'Key', title: t('email'), subtitle: email },
    ],
    rapipagoonline: [
      { icon: 'Bank', title: t('cash_out_destiny_account_payment_method'), subtitle: t('rapipago') },
    ],
  };
  return rowsByGateway[gateway]?.filter(({ subtitle }) => subtitle);
}
