import { useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { EntryCard } from '../ui/EntryCard';
import { WalletConnectIso } from '../ui/icons';

/** Card on the wallet's dashboard that opens the list of connected sites. */
export function ConnectedDapps() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  if (!isScreenAvailable(SCREENS.WC_CONNECTED_DAPPS)) return null;
  return (
    <EntryCard
      testID="go-to-connected-dapps-button"
      icon={<WalletConnectIso size={20} color={theme.stroke.primaryDark} />}
      text={t('orvane_mobile_wc_connected_dapps_title')}
      onPress={() => walletNavigation.open(SCREENS.WC_CONNECTED_DAPPS)}
    />
  );
}
