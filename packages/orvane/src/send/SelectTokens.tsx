import { NorvelaDropDown } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isTransferable, useGetAllBalances } from '../core/balances';
import { useUser } from '../core/user';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { NetworkBottomsheet } from '../networks/NetworkBottomsheet';
import { NetworkIcon } from '../networks/NetworkIcon';
import { TokenRow } from '../tokens/TokenRow';
import { TokenSearchList } from '../tokens/TokenSearchList';

/** Screen on which the customer chooses the token to send. */
export default function SelectTokens() {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const [isPickerOpen, setPickerOpen] = useState(false);
  const { allTokens, error, nextPage, refresh } = useGetAllBalances();
  const networkPicker = (
    <NorvelaDropDown
      type="Default"
      size="Large"
      isActive
      aria-expanded={isPickerOpen}
      title={selectedChain.name}
      aria-label={`${selectedChain.name}. ${t('orvane_mobile_select_the_network')}`}
      icon={(size) => <NetworkIcon network={selectedChain} size={size} />}
      testID="select-network-dropdown"
      onPress={() => setPickerOpen(true)}
    />
  );
  return (
    <>
      <TokenSearchList
        besideTitle={networkPicker}
        title={t('orvane_mobile_trx_tokens')}
        tokens={allTokens?.filter((token) => !token.possibleSpam && isTransferable(token))}
        isError={Boolean(error)}
        onRetry={refresh}
        nextPage={nextPage}
        renderToken={(token) => (
          <TokenRow
            token={token}
            testID={`send-${token.symbol}`}
            onPress={() => walletNavigation.navigate(SCREENS.SELECT_ADDRESS, { token })}
          />
        )}
      />
      <NetworkBottomsheet isBottomsheetOpen={isPickerOpen} onClose={() => setPickerOpen(false)} />
    </>
  );
}
