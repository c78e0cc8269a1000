import { NorvelaButton, NorvelaSvg, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAllBalances } from '../core/balances';
import { isSameAddress } from '../core/isSameAddress';
import { useScreenNetwork, useUser } from '../core/user';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { TokenSearchList } from '../tokens/TokenSearchList';
import { cleanName, toCapitalize } from '../ui/formats';
import { ListItem } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemoteImage';
import { canBeSwapped, getTokenAddress, hasSameTokens, pick, type SwapChoice } from './swapModel';
import { useGetTokensToSwap } from './swapRequests';

interface TokenOption {
  address: string;
  symbol: string;
  name: string;
  icon?: string | null;
}

/** Screen on which the customer chooses the token to give or the one to receive. */
export default function SelectTokensToSwap() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { side, choice } = useWalletParams('SelectTokensToSwap');
  const { isOtherNetwork } = useScreenNetwork(choice.chainId);
  const { tokens, ...listProps } = useTokenOptions(side, choice);
  const [selected, setSelected] = useState('');
  const checkIcon = (
    <NorvelaSvg name="CheckCircle" width={20} height={20} color={{ fill: theme.stroke.primary }} />
  );
  return (
    <TokenSearchList
      {...listProps}
      tokens={isOtherNetwork ? undefined : tokens}
      footer={
        <NorvelaButton
          testID="swap-select"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('select')}
          disabled={!selected || isOtherNetwork}
          onPress={() => walletNavigation.navigate(SCREENS.SWAP, { choice: pick(choice, side, selected) })}
        />
      }
      renderToken={({ address, symbol, name, icon }) => {
        const isSelected = isSameAddress(address, selected);
        return (
          <ListItem
            testID={`swap-token-${symbol}`}
            icon={<TokenLogo uri={icon ?? undefined} symbol={symbol} />}
            title={cleanName(symbol)}
            subtitle={toCapitalize(name)}
            isSelected={isSelected}
            rightComponent={isSelected && checkIcon}
            onPress={() => setSelected(address)}
          />
        );
      }}
    />
  );
}

function useTokenOptions(side: 'from' | 'to', choice: SwapChoice) {
  const { t } = useTranslation();
  const { id } = useUser().selectedChain;
  const wallet = useGetAllBalances();
  const swapList = useGetTokensToSwap();

  if (side === 'to') {
    // Without any token to give, there is nothing to receive.
    if (wallet.allTokens?.length === 0 && !wallet.hasMore)
      return { tokens: [], isError: false, onRetry: wallet.refresh };
    const tokens = swapList.tokens
      ?.filter(({ address }) => !hasSameTokens({ ...choice, to: address }))
      .map(({ logoURI, ...token }): TokenOption => ({ ...token, icon: logoURI }));
    return { tokens, isError: swapList.isError, onRetry: swapList.retry };
  }

  const tokens = wallet.allTokens?.filter(canBeSwapped(id)).map(
    (token): TokenOption => ({
      address: getTokenAddress(token),
      symbol: token.symbol,
      name: token.name,
      icon: token.logo.url,
    }),
  );
  return {
    tokens,
    isError: Boolean(wallet.error),
    onRetry: wallet.refresh,
    nextPage: wallet.nextPage,
    whyNone: wallet.allTokens?.length ? t('orvane_mobile_swap_none_possible') : undefined,
  };
}
