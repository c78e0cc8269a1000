import {
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { isOffered, walletNavigation } from '../navigation/walletNavigation';
import { LENS_ONBOARDING_KEY } from '../social/onboardingKey';
import { WidgetCard } from './WidgetCard';

/** Opens the social feed; the first time its introduction. */
async function goToSocial() {
  const hasRead = await host.storage.getItem(LENS_ONBOARDING_KEY).catch(() => null);
  walletNavigation.open(hasRead ? SCREENS.LENS_FEED : SCREENS.LENS_ONBOARDING);
}

/** What the wallet is there for. */
export function SendReceiveWidget({ onReceive }: { onReceive: () => void }) {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  return (
    <WidgetCard>
      <View style={widget.row}>
        <CircularButton icon="ArrowDown" text={t('deposit')} onPress={onReceive} />
        {isOffered(SCREENS.SWAP) && (
          <CircularButton
            icon="Swap"
            text={t('swap')}
            disabled={isZurChain(selectedChain.id)}
            onPress={() => walletNavigation.open(SCREENS.SWAP)}
          />
        )}
        {isOffered(SCREENS.SELECT_TOKENS) && (
          <CircularButton
            icon="ArrowRight"
            text={t('send')}
            onPress={() => walletNavigation.open(SCREENS.SELECT_TOKENS)}
          />
        )}
        {isOffered(SCREENS.LENS_FEED) && (
          <CircularButton icon="ChatBubble" text={t('zelto_social_button')} onPress={goToSocial} />
        )}
      </View>
    </WidgetCard>
  );
}

interface CircularButtonProps {
  icon: NorvelaSvgName;
  text: string;
  onPress: () => void;
  disabled?: boolean;
}

function CircularButton({ icon, text, onPress, disabled = false }: CircularButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const color = theme.textColor[disabled ? 'disabled' : 'primary'];
  return (
    <Pressable
      role="button"
      disabled={disabled}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View style={[styles.icon, disabled && styles.disabled]}>
        <NorvelaSvg name={icon} width={22} height={22} color={{ fill: color }} />
      </View>
      <TextView
        fontSize="BodyM"
        fontType="Medium"
        textColor={disabled ? 'disabled' : undefined}
        nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true }}
      >
        {text}
      </TextView>
    </Pressable>
  );
}

const widget = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'space-evenly' } });

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    button: { flex: 1, alignItems: 'center', gap: Spacing.space8V },
    pressed: { opacity: 0.5 },
    icon: {
      width: 50,
      height: 50,
      borderRadius: 16,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLighter,
    },
    disabled: { backgroundColor: theme.bg.disabled },
  });
