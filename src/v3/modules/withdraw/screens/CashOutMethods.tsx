import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import type { RouteName } from '@/app/shared/routes';
import { useKeptOut } from '@/app/shared/useKeptOut';
import { whenValidated } from '@/app/shared/validationPrompt';
import { MethodsList } from '@/components/bank/MethodsList';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { useMoney } from '@/money/useMoney';
import type { AppDispatch } from '@/store/store';

/** The screen on which each gateway asks for the destination. Cash needs none: the amount comes first. */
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
  const { feeRate } = useMoney();
  const { all, state, retry } = useGatewayList();
  useKeptOut('withdrawal', 'short');
  const open = all.filter(
    ({ gateway, actions }) => isOfferedAction(actions, 'WITHDRAWAL') && destinations[gateway],
  );
  const describeFee = (fee: string | undefined) =>
    Number(fee) >= 0 ? `${t('fee')} ${feeRate(fee)}` : undefined;
  return (
    <MethodsList
      state={state}
      retry={retry}
      methods={open.map(({ gateway, name, actions }) => ({
        gateway,
        name,
        detail: describeFee(actions.find(({ action }) => action === 'WITHDRAWAL')?.fee),
      }))}
      onPress={(gateway) => {
        const name = destinations[gateway];
        if (name)
          dispatch(whenValidated('short', () => openRoute({ name, params: { gateway } }), 'ButtonMethod'));
      }}
      closedText={t('cash_out_empty_list')}
    />
  );
}
