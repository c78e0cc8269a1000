import { useRoute } from '@react-navigation/native';
import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { getChainName } from '../core/constants';
import { useGetNetworks } from '../core/networks';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { Chip } from '../ui/Chip';
import { describeSite, getChainId } from './protocol';
import { RequestPage } from './RequestPage';
import { useWalletConnect } from './useWalletConnect';

/** Screen that asks the customer to change the network, because a site's transaction is for another one. */
export default function ChangeNetwork() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { key } = useRoute();
  const { requestEvent, requestSession } = useWalletParams('ChangeNetwork');
  const { networksInfo, isLoading, mutate } = useGetNetworks();
  const { switchChain } = useUser();
  const { isBusy, handleOnIgnore } = useWalletConnect();
  const chainId = getChainId(requestEvent);
  const network = networksInfo?.find(({ id }) => id === chainId);
  const isUnknownNetwork = networksInfo !== undefined && !network;

  const handleApprove = () => {
    if (!network) return;
    switchChain(network);
    walletNavigation.replaceScreen(key, SCREENS.WC_TX, { requestEvent, requestSession });
  };
  return (
    <RequestPage
      title={t('orvane_mobile_wc_tx_title')}
      site={describeSite(requestSession.peer.metadata, requestEvent.verifyContext)}
      approveText={t('orvane_mobile_wc_tx_change_button')}
      canApprove={network !== undefined}
      onApprove={handleApprove}
      isBusy={isBusy}
      onCancel={() => handleOnIgnore(requestEvent)}
    >
      <TextView textAlign="Left" style={styles.wide}>
        {t('orvane_mobile_wc_tx_subtitle')}
      </TextView>
      <Chip
        icon={network && <NetworkIcon network={network} size={20} />}
        text={getChainName(chainId, network)}
        textColor="neutralDark"
        bgColor="neutral"
      />
      {!networksInfo && !isLoading && <host.LoadError onRetry={mutate} />}
      <Chip
        icon={<NorvelaSvg name="Alert" width={20} height={20} color={{ fill: theme.textColor.warning }} />}
        text={t(isUnknownNetwork ? 'orvane_mobile_wc_tx_unknown_network' : 'orvane_mobile_wc_tx_info')}
        textColor="warning"
        bgColor="warningLight"
      />
    </RequestPage>
  );
}

const styles = StyleSheet.create({ wide: { alignSelf: 'stretch' } });
