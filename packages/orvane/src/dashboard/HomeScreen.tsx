import { Alert, NorvelaBanner, Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { LastNftsAdded } from '../collectibles/LastNftsAdded';
import { ConnectedDapps } from '../dapps/ConnectedDapps';
import { DappsWidget } from '../dapps/DappsWidget';
import { ReceiveSheets } from '../deposit/ReceiveSheets';
import { LastMovements } from '../history/LastMovements';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable } from '../navigation/walletNavigation';
import { NativeBalanceBottomsheet } from '../prompts/NativeBalanceBottomsheet';
import { WCModal } from '../prompts/WCModal';
import { WLDModal } from '../prompts/WLDModal';
import { TokensList } from '../tokens/TokensList';
import { WalletConnectIso } from '../ui/icons';
import { Balance } from './Balance';
import { SendReceiveWidget } from './SendReceiveWidget';
import { useHome } from './useHome';

/** The wallet's first tab: a dashboard with the balance and the first applications, tokens and NFTs. */
export default function HomeScreen() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const home = useHome();
  const { name, symbol } = home.selectedChain;
  const canBuy = isScreenAvailable(SCREENS.CASH_IN_FIAT);
  return (
    <>
      <ScrollView
        style={styles.screen}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        refreshControl={<host.PullToRefresh onRefresh={home.refresh} />}
      >
        {home.isPartialChain ? (
          <Alert
            alertType="Info"
            titleText={t('orvane_mobile_zur_alert_title', { selectedChain: name })}
            subtitle={t('orvane_mobile_zur_alert_subtitle')}
            hideClose
            widthAlert="100%"
          />
        ) : (
          <Balance />
        )}
        <SendReceiveWidget onReceive={() => home.setReceiveSheet('ways')} />
        {home.hasNoCoins && (
          <Alert
            alertType="Loud"
            titleText={t('orvane_mobile_native_balance_bottomsheet_title', {
              nativeToken: symbol,
              chain: name,
            })}
            subtitle={t('orvane_mobile_native_balance_alert_subtitle', { nativeToken: symbol })}
            hideClose
            showButton={canBuy}
            buttonName={t('buy')}
            onPressButton={home.goToBuyNative}
            showAction
            actionName={t('receive')}
            onPressAction={() => home.setReceiveSheet('code')}
            widthAlert="100%"
          />
        )}
        {!home.isPartialChain && <DappsWidget />}
        {isScreenAvailable(SCREENS.WC_LANDING) && (
          <NorvelaBanner
            testID="wc-banner"
            type="Orvane"
            title={t('orvane_mobile_wc_modal_title')}
            titleTextProps={longTitleProps}
            content={t('orvane_mobile_wc_modal_subtitle')}
            icon={({ width }) => <WalletConnectIso size={width} />}
            handleOnPress={home.goToWCLanding}
          />
        )}
        <TokensList />
        <LastNftsAdded />
        <LastMovements />
        <ConnectedDapps />
      </ScrollView>
      <ReceiveSheets open={home.receiveSheet} onChange={home.setReceiveSheet} />
      <NativeBalanceBottomsheet
        isOpen={canBuy && home.isNativeBottomsheetOpen}
        onClose={home.onCloseBottomsheet}
        goToGetBalance={home.goToBuyNative}
        symbol={symbol}
        chain={name}
      />
      {home.shouldIntroduceSites && <WCModal />}
      <WLDModal />
    </>
  );
}

/** On a narrow phone the title needs more than two lines. */
const longTitleProps = { nativeProps: { numberOfLines: 4 } };

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: Spacing.space16V,
    },
  });
