import { useTranslation } from 'react-i18next';
import { openRoute } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { MethodsList } from '@/components/bank/MethodsList';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';

/**
 * The screen on which each gateway asks for the destination. Cash withdrawals need none, so they start with
 * the amount.
 */
const destinationScreens: Readonly<Record<string, RouteName | undefined>> = {
  pix: 'CashOutAccountPix',
  'bank-transfer': 'CashOutAccountBankTransfer',
  'bank-transfer-cvu': 'CashOutAccountBankTransferCvu',
  mercadopago: 'CashOutAccountMercadopago',
  rapipagoonline: 'CashOutAmount',
};

/** Screen for choosing the withdrawal method. */
export default function CashOutMethods() {
  const { t } = useTranslation();
  const { all, state, retry } = useGatewayList();
  const availableGateways = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'WITHDRAWAL') && destinationScreens[gateway],
  );

  const handleSelect = (gateway: string) => {
    const name = destinationScreens[gateway];
    if (name) openRoute({ name, params: { gateway } });
  };

  return (
    <MethodsList
      state={state}
      retry={retry}
      action="WITHDRAWAL"
      methods={availableGateways}
      onPress={handleSelect}
      unavailableText={t('cash_out_empty_list')}
    />
  );
}
