import { useQuery } from '@tanstack/react-query';
import { NorvelaButton, NorvelaSvg, SearchBar, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { WalletToken } from '../core/balances';
import { apiZelto } from '../core/clients';
import {
  findCurrencyOfToken,
  getCurrencyAddresses,
  getCurrencyNetworks,
  useGetCurrencies,
} from '../core/exchange';
import { getExchangeNetworkCode } from '../core/exchangeReads';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { useGetTokensToSwap } from '../swap/swapRequests';
import { generateEllipsis } from '../ui/formats';
import { ListItem } from '../ui/ListItem';
import { Screen } from '../ui/Screen';
import { Spinner } from '../ui/Spinner';
import { useBlurWithKeyboard } from '../ui/useBlurWithKeyboard';
import { isExchangeCurrency } from './sendModel';
import { useDestination } from './useDestination';

interface DepositAddress {
  network: { name: string };
  /** Null until the customer creates an address at the exchange. */
  address: string | null;
}

/** A network on which the exchange supports the currency. */
interface CurrencyNetwork {
  network: { name: string };
  receive: boolean;
  /** Whether the network is closed at the moment: in both directions, or only for deposits. */
  moment_disabled?: boolean;
  is_partial_disabled_receive?: boolean;
}

/** Loads the customer's deposit addresses, but none on closed networks: coins sent there may never arrive. */
async function fetchAddresses(currency: string): Promise<DepositAddress[]> {
  const encodedCurrency = encodeURIComponent(currency);
  const [addresses, networks] = await Promise.all([
    apiZelto.get<{ data: DepositAddress[] }>(`${getCurrencyAddresses()}${encodedCurrency}/?create_default=1`),
    apiZelto.get<{ data: CurrencyNetwork[] }>(`${getCurrencyNetworks()}${encodedCurrency}/`),
  ]);
  const openNetworks = networks.data.data
    .filter((item) => item.receive && !item.moment_disabled && !item.is_partial_disabled_receive)
    .map(({ network }) => network.name);
  return addresses.data.data.filter(({ network }) => openNetworks.includes(network.name));
}

/** Finds the customer's deposit address at the exchange, which may not accept the token on this network. */
function useZeltoAddress(token: WalletToken) {
  const { selectedChain } = useUser();
  const { isOtherNetwork } = useScreenNetwork(token.chain_id);
  const tokenList = useGetTokensToSwap();
  const exchange = useGetCurrencies();
  const zeltoToken = findCurrencyOfToken(token, exchange.currencies);
  const isAccepted =
    !isOtherNetwork && zeltoToken !== undefined && isExchangeCurrency(token, zeltoToken, tokenList.tokens);
  const currency = isAccepted ? zeltoToken.symbol : undefined;
  const addresses = useQuery({
    queryKey: ['exchange', 'addresses', currency],
    queryFn: () => fetchAddresses(currency ?? ''),
    enabled: currency !== undefined,
  });
  const networkCode = getExchangeNetworkCode(selectedChain);
  const retries = [
    !exchange.currencies && exchange.error && exchange.mutate,
    // The native coin can be recognised without the list of tokens.
    zeltoToken && !token.isNative && tokenList.isError && tokenList.retry,
    !addresses.data && addresses.isError && addresses.refetch,
  ].filter((retry) => typeof retry === 'function');
  return {
    zeltoAddress: addresses.data?.find(({ network }) => network.name.toLowerCase() === networkCode)?.address,
    /** Repeats the failed requests, without which it isn't known whether there is an address. */
    retry: retries.length > 0 ? () => retries.forEach((retry) => void retry()) : undefined,
  };
}

const truncate = (text: string) => generateEllipsis({ text, to: 7, from: 6 });

/** Screen on which the customer chooses the recipient of a token. */
export default function SelectAddress() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { token } = useWalletParams('SelectAddress');
  const { zeltoAddress, retry } = useZeltoAddress(token);
  const [showZeltoWallet, setShowZeltoWallet] = useState(true);
  const destination = useDestination(token);
  const { search, address, domain } = destination;
  useBlurWithKeyboard();

  const walletIcon = (
    <NorvelaSvg name="Wallet" width={24} height={24} color={{ fill: theme.textColor.primaryDark }} />
  );
  const chevron = (
    <NorvelaSvg name="ChevronRight" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
  );
  return (
    <Screen>
      {retry && showZeltoWallet && (
        <ListItem
          testID="retry-zelto"
          icon={walletIcon}
          title={t('orvane_mobile_zelto_wallet')}
          subtitle={t('couldnt_load')}
          rightComponent={
            <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
              {t('retry')}
            </TextView>
          }
          onPress={retry}
        />
      )}
      {zeltoAddress && showZeltoWallet && (
        <ListItem
          testID="send-to-zelto"
          icon={walletIcon}
          title={t('orvane_mobile_zelto_wallet')}
          subtitle={t('orvane_mobile_send_zelto_wallet')}
          rightComponent={chevron}
          onPress={() =>
            walletNavigation.navigate(SCREENS.SEND_TRANSACTIONS, {
              token,
              address: zeltoAddress,
              isZeltoWallet: true,
            })
          }
        />
      )}
      <View>
        <SearchBar
          isIcon
          secondaryIcon={{ name: 'CloseCross', onPress: () => destination.type('') }}
          inputProps={{
            testID: 'destination',
            value: search,
            placeholder: t('orvane_mobile_send_address'),
            autoCapitalize: 'none',
            autoCorrect: false,
            spellCheck: false,
            onChangeText: destination.type,
            onFocus: () => setShowZeltoWallet(false),
            onBlur: destination.complete,
            onSubmitEditing: destination.complete,
          }}
        />
      </View>
      {destination.isInvalid && (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('address_invalid')}
        </TextView>
      )}
      {destination.isSearching && (
        <View style={styles.searching}>
          <Spinner size={50} />
        </View>
      )}
      {destination.isError && <host.LoadError onRetry={destination.retry} />}
      {destination.isUnknown && (
        <View style={styles.unknown}>
          <TextView fontType="Bold" nativeProps={{ role: 'alert' }}>
            {t('orvane_mobile_not_results_found')}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('orvane_mobile_address_not_found')}
          </TextView>
          <NorvelaButton
            testID="button-token-select"
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_token_select')}
            onPress={walletNavigation.goBack}
          />
        </View>
      )}
      {address && (
        <>
          <TextView
            fontSize="BodyM"
            textColor="neutralLight"
            textAlign="Left"
            nativeProps={{ role: 'alert' }}
          >
            {t('orvane_mobile_address_results')}
          </TextView>
          <ListItem
            testID="destination-result"
            icon={walletIcon}
            title={domain ?? truncate(address)}
            subtitle={domain && `(${truncate(address)})`}
            rightComponent={chevron}
            onPress={() =>
              walletNavigation.navigate(SCREENS.SEND_TRANSACTIONS, {
                token,
                address,
                domain,
                isZeltoWallet: false,
              })
            }
          />
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  searching: { alignItems: 'center' },
  unknown: { gap: Spacing.space16V, paddingTop: Spacing.space16V },
});
