import { Alert, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { getTycCode, TycDataType } from '@/lib/core/terms';
import { useTerms } from '@/money/terms/useTerms';
import { openURL } from '@/platform/openURL';
import { accountCountrySelector } from '@/store/selectors';
import type { WidgetProps } from '../layout/moduleNames';

/**
 * Notice that asks the customer to accept the terms for converting deposits into the exchange's own dollar.
 * The home screen never sets `visible`, so the notice is hidden there.
 */
export function AlertWidgetMedium({ visible = false }: WidgetProps & { visible?: boolean }) {
  return visible ? <ConversionTerms /> : null;
}

function ConversionTerms() {
  const { t } = useCountryTranslation();
  const country = useSelector(accountCountrySelector);
  const termsCode = getTycCode({ tycDataType: TycDataType.TycConversion, country });
  const { terms, accept } = useTerms(termsCode);

  if (terms?.accepted !== false) return null;
  const { title, description, cta } = terms.extra ?? {};
  return (
    <View style={styles.alert}>
      <Alert
        widthAlert="100%"
        numberOfLinesForTitle={2}
        titleText={t(title || 'alert_zqd_title')}
        subtitle={description || t('alert_zqd_subtitle')}
        showAction
        actionName={cta || t('alert_zqd_tyc')}
        onPressAction={() => {
          openURL(terms.link).catch(() => undefined);
        }}
        onClose={accept}
      />
    </View>
  );
}

const styles = StyleSheet.create({ alert: { marginTop: Spacing.space16V } });
