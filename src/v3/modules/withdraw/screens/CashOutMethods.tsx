import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { requireValidation } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { AppDispatch } from '@/store/store';

/**
 * The screen on which each gateway asks for the destination. Cash withdrawals need none, so they start with
 * the amount.
 */
const destinations: Readonly<Record<string, RouteName | undefined>> = {
  pix: 'CashOutAccountPix',
  'bank-transfer': 'CashOutAccountBankTransfer',
  'bank-transfer-cvu': 'CashOutAccountBankTransferCvu',
  mercadopago: 'CashOutAccountMercadopago',
  rapipagoonline: 'CashOutAmount',
};

/** Screen for choosing the withdrawal method. */
export default function CashOutMethods() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { feeRate } = useMoneyFormat();
  const { all, state, retry } = useGatewayList();
  useIdentityCheckGate('withdrawal', 'short');
  const availableGateways = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'WITHDRAWAL') && destinations[gateway],
  );
  const describeFee = (fee: string | undefined) =>
    Number(fee) >= 0 ? `${t('fee')} ${feeRate(fee)}` : undefined;
  return (
    <MethodsList
      state={state}
      retry={retry}
      methods={availableGateways.map(({ gateway, name, actions }) => ({
        gateway,
        name,
        detail: describeFee(actions.find(({ action }) => action === 'WITHDRAWAL')?.fee),
      }))}
      onPress={(gateway) => {
        const name = destinations[gateway];
        if (name)
          dispatch(
            requireValidation('short', () => openRoute({ name, params: { gateway } }), 'ButtonMethod'),
          );
      }}
      unavailableText={t('cash_out_empty_list')}
    />
  );
}
