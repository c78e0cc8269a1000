import { NorvelaSvg, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { SCREENS, TABS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { EntryCard } from '../ui/EntryCard';

/** Card on the wallet's dashboard that opens the history. */
export function LastMovements() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <EntryCard
      testID="go-to-history-button"
      icon={<NorvelaSvg name="Clock" width={20} height={20} color={{ fill: theme.stroke.primaryDark }} />}
      text={t('orvane_mobile_history')}
      onPress={() => walletNavigation.navigate(SCREENS.HOME, { screen: TABS.HISTORY })}
    />
  );
}
