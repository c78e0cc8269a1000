import {
  Card,
  NorvelaSvg,
  Spacing,
  Switch,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { saveData } from '@/app/shared/unlock';
import { unlockMethodFaceID, unlockMethodPin, unlockMethodTouchID } from '@/assets/bitmaps/unlock';
import { Layout } from '@/components/Layout';
import { CancelConfirmation } from '@/components/modals/CancelConfirmation';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import type { BiometryType } from '@/platform/biometrics.types';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useBiometrics } from '../../services/biometrics';

const BIOMETRIC_METHODS: Readonly<Record<BiometryType, { titleKey: string; image: ImageSourcePropType }>> = {
  FaceID: { titleKey: 'faceid', image: unlockMethodFaceID },
  TouchID: { titleKey: 'touchid', image: unlockMethodTouchID },
  Biometrics: { titleKey: 'biometrics', image: unlockMethodTouchID },
};

/** Settings screen for unlocking the application: turns biometrics on or off and opens the PIN change. */
export default function UnlockSettings() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const hasCredentials = useSelector((state: RootState) => state.biometry.credentials !== null);
  const { biometricsAvailable, biometricsType } = useBiometrics();
  const canUseBiometrics = biometricsAvailable && hasCredentials;
  useNavigationHeaderTitle('unlock_settings_title');

  return (
    <Layout showBack={false} mainContainerStyle={styles.page}>
      <Card style={styles.card}>
        {canUseBiometrics && biometricsType && <BiometricRow type={biometricsType} />}
        <Pressable
          role="button"
          testID="btn-unlock-modify-pin"
          onPress={() => navigationService.navigate('ModifyPin')}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <Image source={unlockMethodPin} style={styles.image} resizeMode="contain" alt="" />
          <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.text}>
            {t('modify_pin')}
          </TextView>
          <NorvelaSvg
            name="ChevronRight"
            width={14}
            height={14}
            color={{ fill: theme.textColor.neutralLight }}
          />
        </Pressable>
      </Card>
    </Layout>
  );
}

/** Row with a switch that turns the unlock by fingerprint or face on or off. */
function BiometricRow({ type }: { type: BiometryType }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const { biometricsKeysExist, deleteKeys } = useBiometrics();
  const [isConfirmationOpen, setConfirmationOpen] = useState(false);
  /**
   * How often the customer has cancelled turning biometrics off. This is part of the switch's `key`: the
   * switch keeps its own position, so after each cancellation a new one is mounted, which shows the real
   * setting.
   */
  const [cancelCount, setCancelCount] = useState(0);
  const { titleKey, image } = BIOMETRIC_METHODS[type];
  const method = t(titleKey);

  const turnOffBiometrics = async () => {
    await deleteKeys();
    dispatch(saveData({ method: 'pin', bioCredentials: null }));
  };

  const handleChange = (isEnabled: boolean) => {
    if (isEnabled) navigationService.navigateAndReset('Biometric', { biometryType: type });
    else if (type === 'Biometrics') setConfirmationOpen(true);
    else turnOffBiometrics();
  };

  const handleCloseConfirmation = (isDeleted = false) => {
    setConfirmationOpen(false);
    if (!isDeleted) setCancelCount(cancelCount + 1);
  };

  const handleDelete = async () => {
    await turnOffBiometrics();
    navigationService.goHome();
  };

  return (
    <View style={[styles.row, styles.upper]}>
      <Image source={image} style={styles.image} resizeMode="contain" alt="" />
      <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.text}>
        {method}
      </TextView>
      <Switch
        key={`${biometricsKeysExist} ${cancelCount}`}
        aria-label={method}
        testID="switch-biometrics"
        defaultValue={biometricsKeysExist}
        onValueChange={handleChange}
      />
      <CancelConfirmation
        isModalVisible={isConfirmationOpen}
        toggleModal={handleCloseConfirmation}
        image={<NorvelaSvg name="IllustrationWarning" width={140} height={140} />}
        // Only the texts that the exchange's server may send name the method.
        message={t('delete_unlock_method', { method })}
        subtitle={t('delete_unlock_method_description', { method })}
        no_answer={t('delete')}
        no_answer_testID="btn-delete-biometrics"
        onCancel={handleDelete}
        yes_answer={t('cancel')}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { alignItems: 'stretch', paddingTop: Spacing.space16V },
    card: { paddingVertical: 0 },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 68,
    },
    upper: { borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLighter },
    image: { width: 28, height: 28 },
    text: { flex: 1 },
    pressed: { opacity: 0.6 },
  });
