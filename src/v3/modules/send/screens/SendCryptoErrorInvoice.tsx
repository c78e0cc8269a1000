import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { TransactionCalculator } from '@/components/transaction/TransactionCalculator';
import { useCurrencyNetworks, useSendAddressInfo } from '@/money/addresses/useAddresses';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { CardRow } from '../components/CardRow';
import { getInvoiceAmount } from '../sendModel';

/** Screen for an invoice that asks for more than the balance covers. */
export default function SendCryptoErrorInvoice() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SEND');
  const { currency, network, address } = useRouteParams('SendCryptoErrorInvoice');
  const { value: addressInfo, loadState: addressLoadState } = useSendAddressInfo({ address, network });
  const { networks, ...networksLoadState } = useCurrencyNetworks(currency);

  if (addressLoadState.state === 'loading' || networksLoadState.state === 'loading')
    return <LoadingOrError state="loading" retry={addressLoadState.retry} />;

  const networkInfo = networks?.find((candidate) => candidate.network.code === network);
  const amount = addressInfo && getInvoiceAmount(addressInfo);
  const fee = networkInfo?.fee || undefined;
  const total = amount && fee && toDecimal(amount).plus(fee).toFixed();
  const formatAmount = (value: string | undefined) => format({ value, currency });

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.head}>
          <NorvelaSvg name="IllustrationEmptyStateFunds" width={123} height={123} />
          <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
            {t('send_crypto_screen_error_title')}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('send_crypto_screen_error_sub_title')}
          </TextView>
        </View>
        <CardRow title={t('send_crypto_screen_error_address')} subtitle={address} iconName="Wallet" />
        <CardRow
          title={t('network_transfer_title')}
          subtitle={networkInfo?.network.name ?? '-'}
          iconName="Swap"
        />
        <TransactionCalculator
          details={[
            { text: t('amount_to_send', { currency }), value: formatAmount(amount) },
            getFeeRow({ fee, currency }),
          ]}
          result={{ text: t('send_total_to_debit'), value: formatAmount(total) }}
        />
      </ScrollView>
      {isScreenAvailable('CryptoDetail') && (
        <NorvelaButton
          testID="btn-send-balance-error-primary"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('send_crypto_error_button_text')}
          onPress={() => openRoute({ name: 'CryptoDetail', params: { currency } })}
        />
      )}
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('send_crypto_screen_button_go_to_home')}
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingBottom: Spacing.space16V },
  head: { alignItems: 'center', gap: Spacing.space8V, paddingVertical: Spacing.space16V },
});
