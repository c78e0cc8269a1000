import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { type KnownDestination, openRoute } from '@/app/shared/navigation';
import { ButtonMethod } from '@/components/bank/ButtonMethod';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { isOfferedAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { useFeeFormat } from '@/money/useFeeFormat';
import { accountDataSelector } from '@/store/selectors';
import type { Gateway } from '@/store/slices/gateways';

const WITHDRAWAL = 'WITHDRAWAL';
const MERCADOPAGO = 'mercadopago';

/** Gateways that pay out to an account of the customer's own, with the screen for such accounts. */
const ACCOUNTS_LIST_GATEWAYS = new Map<string, KnownDestination>([
  ['bank-transfer', { name: 'BankAccounts' }],
  ['bank-transfer-cvu', { name: 'BankAccounts' }],
  [MERCADOPAGO, { name: 'CashOutAccountMercadopago' }],
  ['pix', { name: 'PixAccounts' }],
]);

/** Screen that lists the kinds of accounts to which the customer can withdraw. */
export default function AccountsList() {
  const { all, state, retry } = useGatewayList();
  useNavigationHeaderTitle('accounts_list_title');

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  const withdrawalGateways = all.filter(
    ({ gateway, actions }) => ACCOUNTS_LIST_GATEWAYS.has(gateway) && isOfferedAction(actions, WITHDRAWAL),
  );
  return (
    <Page>
      <FlatList
        bounces={false}
        contentContainerStyle={styles.list}
        data={withdrawalGateways}
        keyExtractor={({ gateway }) => gateway}
        renderItem={({ item }) => <AccountsListItem gateway={item} />}
      />
    </Page>
  );
}

function AccountsListItem({ gateway: { gateway, name: title, actions } }: { gateway: Gateway }) {
  const { t } = useTranslation();
  const { formatFeeRate } = useFeeFormat(WITHDRAWAL);
  const email = useSelector(accountDataSelector)?.mp_email;

  const isMercadoPago = gateway === MERCADOPAGO;
  const hasLinkedMercadoPago = isMercadoPago && email;
  const destination = ACCOUNTS_LIST_GATEWAYS.get(gateway);
  const fee = actions.find(({ action }) => action === WITHDRAWAL)?.fee;

  return (
    <ButtonMethod
      item={{ gateway }}
      text={t(title)}
      text2={formatFeeRate(fee)}
      note={isMercadoPago ? email || t('accounts_list_mp_not_vinculated_chip') : undefined}
      onPress={!destination || hasLinkedMercadoPago ? undefined : () => openRoute(destination)}
    />
  );
}

const styles = StyleSheet.create({ list: { gap: 12, paddingVertical: 8 } });
