import { Loader, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ApiChainIds } from '../core/constants';
import { useGetNetworks } from '../core/networks';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { ListItem } from '../ui/ListItem';
import { Screen } from '../ui/Screen';

/** Texts of the networks: translation keys, or a title that is the same in every language. */
const networkTexts: Partial<Record<string, { title?: string; titleKey?: string; subtitleKey?: string }>> = {
  [ApiChainIds.EthereumMainnet]: {
    titleKey: 'orvane_mobile_receive_eth',
    subtitleKey: 'orvane_mobile_receive_eth_subtitle',
  },
  [ApiChainIds.PolygonMainnet]: {
    titleKey: 'orvane_mobile_receive_polygon',
    subtitleKey: 'orvane_mobile_receive_polygon_subtitle',
  },
  [ApiChainIds.BscMainnet]: {
    titleKey: 'orvane_mobile_receive_bnb',
    subtitleKey: 'orvane_mobile_receive_bnb_subtitle',
  },
  [ApiChainIds.ZurChainMainnet]: { title: 'ZurChain (ZUR)' },
  [ApiChainIds.Arbitrum]: { title: 'Arbitrum (ARB)' },
  [ApiChainIds.Optimism]: { title: 'OPTIMISM (OP)' },
};

/** Screen on which the customer chooses the network over which the exchange sends coins to the wallet. */
export default function SelectNetworks() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { networksInfo, isLoading, mutate } = useGetNetworks();
  if (!networksInfo) {
    return <Screen>{isLoading ? <Loader /> : <host.LoadError onRetry={() => mutate()} />}</Screen>;
  }
  return (
    <Screen>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_receive_select_network_subtitle')}
      </TextView>
      {networksInfo
        .filter(({ testnet }) => !testnet)
        .map((network) => {
          const { title = network.name, titleKey, subtitleKey } = networkTexts[network.id] ?? {};
          return (
            <ListItem
              key={network.id}
              testID={`select-network-${network.id}`}
              icon={<NetworkIcon network={network} size={32} />}
              title={titleKey ? t(titleKey) : title}
              subtitle={t(subtitleKey ?? 'orvane_mobile_receive_token_subtitle')}
              rightComponent={
                <NorvelaSvg
                  name="ChevronRight"
                  width={16}
                  height={16}
                  color={{ fill: theme.textColor.neutralLight }}
                />
              }
              onPress={() => walletNavigation.navigate(SCREENS.SELECT_TOKENS_TO_RECEIVE, { network })}
            />
          );
        })}
    </Screen>
  );
}
