import { getImage, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { segmentSetup } from '@/app/shared/analytics';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import { getAssetInitialInfo } from '../../services/requirements';
import { getProvisorySchema, getRowsInitialInfo } from '../../services/schemas';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_WELCOME, SELECT_KYC_WELCOME_CONTINUE } = VALIDATION_EVENTS.ACCOUNT_VALIDATION_INTRO;

const ICON_SIZE = 15;

/** First step of the identity check: its purpose, how long it takes and what the customer needs for it. */
export function AccountValidationIntro({ onPressNext, validation, account, origin = '' }: StepProps) {
  const { t } = useCountryTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { width, height } = useWindowDimensions();
  const { country } = account.data;
  const isBrazil = country === 'BR';
  const validationCode = validation.data?.validation_code ?? getProvisorySchema(country);
  // On a short screen the image shrinks to leave room for the text.
  const imageSize = Math.min(width / 2, height / 4);

  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_WELCOME, { source: origin });
  }, [origin]);

  const handleNext = () => {
    segmentSetup.track(SELECT_KYC_WELCOME_CONTINUE);
    onPressNext();
  };
  return (
    <ValidationStepLayout
      buttonTitle={t('begin')}
      buttonTestID="btn-account-activation-begin"
      onPressNext={handleNext}
    >
      <View style={styles.page}>
        <Image source={getImage('PigValidationAcc')} alt="" style={{ width: imageSize, height: imageSize }} />
        <View style={styles.texts}>
          <TextView fontSize={isBrazil ? 'BodyM' : 'Xl'} fontType="Bold" isHeading>
            {t(isBrazil ? 'account_validation_title_brazil' : 'account_validation_title')}
          </TextView>
          <TextView fontSize={isBrazil ? 'BodyM' : 'SubheadlineM'} textColor="neutralDark">
            {t(isBrazil ? 'account_validation_subtitle_brazil' : 'account_validation_subtitle')}
          </TextView>
        </View>
        <View style={styles.rows}>
          {getRowsInitialInfo(validationCode).map((row) => {
            const Icon = getAssetInitialInfo(row);
            return (
              <View key={row} style={styles.row}>
                <View style={styles.icon}>
                  <Icon width={ICON_SIZE} height={ICON_SIZE} />
                </View>
                <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.rowText}>
                  {t(`validation_info_${row}`)}
                </TextView>
              </View>
            );
          })}
        </View>
      </View>
    </ValidationStepLayout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
    texts: { gap: Spacing.space8V },
    rows: { alignSelf: 'stretch', gap: Spacing.space16V },
    row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
    icon: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 18,
      backgroundColor: theme.bg.primaryLightest,
    },
    rowText: { flex: 1 },
  });
