import { useTranslation } from 'react-i18next';
import { ApiChainIds, CHAIN_NAME_BY_ID } from '../core/constants';

/** Names of networks in the interface: the key of a text, or a name that is the same in every language. */
const networkTitles: Partial<Record<string, { titleKey?: string; title?: string }>> = {
  [ApiChainIds.EthereumMainnet]: { titleKey: 'orvane_mobile_receive_eth' },
  [ApiChainIds.PolygonMainnet]: { titleKey: 'orvane_mobile_receive_polygon' },
  [ApiChainIds.BscMainnet]: { titleKey: 'orvane_mobile_receive_bnb' },
  [ApiChainIds.ZurChainMainnet]: { title: 'ZurChain (ZUR)' },
  [ApiChainIds.Arbitrum]: { title: 'Arbitrum (ARB)' },
  [ApiChainIds.Optimism]: { title: 'Optimism (OP)' },
};

/**
 * Returns a function that gives a network's title, as in "Ethereum (ERC-20)". For screens on which the
 * customer chooses a network or sends coins over it.
 */
export function useNetworkTitle() {
  const { t } = useTranslation();
  return ({ id, name }: { id: string; name?: string }): string => {
    const { titleKey, title } = networkTitles[id] ?? {};
    return titleKey ? t(titleKey) : (title ?? name ?? CHAIN_NAME_BY_ID[id] ?? id);
  };
}
