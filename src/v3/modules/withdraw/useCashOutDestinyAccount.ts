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
    describe(withdrawal, receiver, customer, t),
  );
}

function describe(
  { gateway, bankAccount = '', email = '', pixKey = '' }: Withdrawal,
  receiver: Receiver | null,
  customer: ReturnType<typeof accountDataSelector>,
  t: TFunction,
): DestinyAccountRow[] | undefined {
  const owner: DestinyAccountRow = {
    icon: 'Person',
    title: t('cash_out_destiny_account_owner'),
    subtitle: receiver?.owner ?? '',
    description: receiver?.document,
  };
  const bank: DestinyAccountRow = { icon: 'Bank', title: t('bank'), subtitle: receiver?.bank ?? '' };
  const account = (title: string, known = ''): DestinyAccountRow => ({
    icon: 'Bank',
    title,
    subtitle: formatAccountNumber(receiver?.accountNumber ?? known),
  });

  const rows: Partial<Record<string, DestinyAccountRow[]>> = {
    'bank-transfer-cvu': [owner, bank, account(t('transaction_detail_row_cbu_cvu'), bankAccount)],
    'bank-transfer': [
      owner,
      bank,
      account(
        receiver?.accountType
          ? t('cash_out_destiny_account_of_type', { type: t(receiver.accountType) })
          : t('account'),
      ),
    ],
    pix: [
      owner,
      {
        icon: 'Key',
        title: t('cash_out_destiny_account_pix_key'),
        subtitle: formatPixKey(pixKey, receiver?.keyKind),
      },
    ],
    mercadopago: [
      { ...owner, subtitle: `${customer?.first_name ?? ''} ${customer?.last_name ?? ''}` },
      { ...bank, subtitle: t('cash_out_destiny_account_mercadolibre_bank') },
      { icon: 'Key', title: t('email'), subtitle: email },
    ],
    rapipagoonline: [
      { icon: 'Bank', title: t('cash_out_destiny_account_payment_method'), subtitle: t('rapipago') },
    ],
  };
  // Undefined for an unknown gateway: a withdrawal can't be confirmed without showing its destination.
  return rows[gateway]?.filter(({ subtitle }) => subtitle);
}
