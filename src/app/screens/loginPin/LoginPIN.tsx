import {
  HeaderBar,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { removePrivacyCover } from '@/app/lock/appLock';
import { logEvent } from '@/app/shared/analytics';
import { SELECT_LOGIN_PIN_CHANGE_USER, VIEW_LOGIN_PIN } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useBackKeyOverride, useSwipeBackOverride } from '@/components/useBackKeyOverride';
import type { RootState } from '@/store/rootReducer';
import { PinKeypad } from '@/v3/modules/auth/components/PinKeypad';
import { totpService } from '@/v3/modules/auth/services/totpService';
import { useLoginPin } from './useLoginPin';

export default function LoginPIN() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const isModal = useRouteParams('LoginPINModal')?.isModal ?? false;
  const { pin, error, isBusy, canUseBiometrics, pressKey, clear, unlockWithBiometrics } =
    useLoginPin(isModal);
  const hasGenerator = useSelector(({ totp, keychain }: RootState) =>
    Boolean(totpService.getGenerator(totp, keychain, null, false)),
  );

  useEffect(() => {
    logEvent(VIEW_LOGIN_PIN);
    removePrivacyCover();
  }, []);
  useBackKeyOverride();
  // When a payment's result opens beneath the PIN screen, iOS dismisses the PIN screen first. Without this
  // hook it wouldn't come back.
  useSwipeBackOverride(() => undefined, isModal);

  const handleChangeUser = () => {
    logEvent(SELECT_LOGIN_PIN_CHANGE_USER);
    navigationService.navigate('ChangeUser');
  };

  return (
    <SafeAreaView style={styles.screen}>
      <HeaderBar
        right={
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="XSMALL"
            text={t('change_user')}
            // A login whose response arrives during the logout would open a session again.
            disabled={isBusy}
            onPress={handleChangeUser}
          />
        }
      />
      <View style={styles.entry}>
        <TextView fontType="Bold" fontSize="HeadelineM" style={styles.title} isHeading>
          {t('enter_your_pin')}
        </TextView>
        <PinKeypad
          pin={pin}
          error={error}
          loading={isBusy}
          onChange={pressKey}
          onClear={clear}
          biometric={canUseBiometrics}
          onBiometricPress={unlockWithBiometrics}
        />
      </View>
      {hasGenerator && (
        <View style={styles.generator}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('check_token_generator')}
            disabled={isBusy}
            showIcon
            icon={(size, fill) => <NorvelaSvg name="Lock" width={size} height={size} color={{ fill }} />}
            onPress={() => navigationService.navigate('TokenGenerator')}
          />
        </View>
      )}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    // Tall screens leave room above and below, so the keys lie near the thumb.
    entry: { flex: 1, maxHeight: 560, marginVertical: 'auto', paddingHorizontal: Spacing.space24H },
    title: { marginTop: Spacing.space24V, marginBottom: Spacing.space36V },
    generator: {
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: theme.stroke.neutralLighter,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space20V,
    },
  });
