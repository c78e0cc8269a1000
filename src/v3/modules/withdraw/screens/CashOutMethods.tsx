import { useTranslation } from 'react-i18next';
import { openRoute } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { requireValidation } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { useAppDispatch } from '@/store/useAppDispatch';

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
  const dispatch = useAppDispatch();
  const { all, state, retry } = useGatewayList();
  useIdentityCheckGate('withdrawal', 'short');
  const availableGateways = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'WITHDRAWAL') && destinationScreens[gateway],
  );

  const handleSelect = (gateway: string) => {
    const name = destinationScreens[gateway];
    if (!name) return;
    const openScreen = () => openRoute({ name, params: { gateway } });
    dispatch(requireValidation('short', openScreen, 'ButtonMethod'));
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
