import { Spacing, TextView } from '@zelto/norvela';
import { Linking, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { countryCodes } from '@/lib/core/countries';
import { getRemoteValueByDefault } from '@/platform/remoteConfiguration';
import { LINK_CRYPTO_RISKS_SPAIN } from '@/store/constants/links';
import { accountCountrySelector } from '@/store/selectors';

const openRiskWarning = () => {
  const address = getRemoteValueByDefault('tyc_url_es', LINK_CRYPTO_RISKS_SPAIN);
  Linking.openURL(address).catch(() => undefined);
};

/** The notice that Spanish law requires wherever crypto-currencies are offered. */
export function Legends() {
  const { t } = useCountryTranslation();
  const country = useSelector(accountCountrySelector);
  if (country !== countryCodes.SPAIN) return null;
  return (
    <TextView
      fontSize="BodyM"
      textColor="neutralLight"
      style={styles.notice}
      nativeProps={{ accessibilityRole: 'link', onPress: openRiskWarning }}
    >
      {t('legends_spain_title')}{' '}
      <TextView fontSize="BodyS" fontType="Bold" textColor="primary">
        {t('legends_spain_subtitle')}
      </TextView>
    </TextView>
  );
}

const styles = StyleSheet.create({ notice: { marginVertical: Spacing.space32V } });
