import { NorvelaSvg, type NorvelaSvgName, RoundAction, type RoundActionProps } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isScreenAvailable, walletNavigation } from '../navigation/walletNavigation';
import { LENS_ONBOARDING_KEY } from '../social/onboardingKey';
import { WidgetCard } from './WidgetCard';

/** Opens the social feed, or its introduction if the customer hasn't read it yet. */
async function goToSocial() {
  const hasReadIntroduction = await host.storage.getItem(LENS_ONBOARDING_KEY).catch(() => null);
  walletNavigation.open(hasReadIntroduction ? SCREENS.LENS_FEED : SCREENS.LENS_ONBOARDING);
}

/** Card with the wallet's main actions: deposit, swap, send and the social feed. */
export function SendReceiveWidget({ onReceive }: { onReceive: () => void }) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  return (
    <WidgetCard>
      <View style={styles.row}>
        <Action icon="ArrowDown" title={t('deposit')} onPress={onReceive} />
        {isScreenAvailable(SCREENS.SWAP) && (
          <Action
            icon="Swap"
            title={t('swap')}
            disabled={isZurChain(selectedChain.id)}
            onPress={() => walletNavigation.open(SCREENS.SWAP)}
          />
        )}
        {isScreenAvailable(SCREENS.SELECT_TOKENS) && (
          <Action
            icon="ArrowRight"
            title={t('send')}
            onPress={() => walletNavigation.open(SCREENS.SELECT_TOKENS)}
          />
        )}
        {isScreenAvailable(SCREENS.LENS_FEED) && (
          <Action icon="ChatBubble" title={t('zelto_social_button')} onPress={goToSocial} />
        )}
      </View>
    </WidgetCard>
  );
}

interface ActionProps extends Pick<RoundActionProps, 'title' | 'onPress' | 'disabled'> {
  icon: NorvelaSvgName;
}

const Action = ({ icon, ...action }: ActionProps) => (
  <RoundAction
    {...action}
    icon={(size, fill) => <NorvelaSvg name={icon} width={size} height={size} color={{ fill }} />}
  />
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'space-evenly' } });
