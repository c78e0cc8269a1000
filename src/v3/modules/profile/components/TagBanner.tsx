import {
  Alert,
  Card,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { useTag, useUmaFeature } from '@/money/gateways/useGateways';

/**
 * Banner that opens the customer's tags, the names by which others can pay them. If the full identity check
 * is missing, the banner says so.
 */
export function TagBanner() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  const { isTagEnabled } = useTag();
  const { isUmaEnabled } = useUmaFeature();
  const validationStatus = useValidationStatus();
  const { isUserWaiting } = validationStatus;
  if (!isTagEnabled || !validationStatus.isLoaded) return null;
  if (isUserWaiting || !validationStatus.isFullValidated)
    return (
      <Alert
        hideClose
        widthAlert="100%"
        style={styles.banner}
        numberOfLinesForTitle={2}
        titleText={t(
          isUserWaiting
            ? 'zelto_tag_profile_banner_validation_pending_text'
            : 'zelto_tag_profile_banner_validation_text',
        )}
        showAction={!isUserWaiting}
        actionName={t('validate')}
        onPressAction={() => navigationService.navigate('AccountValidation')}
      />
    );
  return (
    <Card
      testID="btn-settings-tags"
      style={styles.banner}
      onPress={() => navigationService.navigate('TagMyTags')}
    >
      <View style={styles.row}>
        <View style={themed.icon}>
          <NorvelaSvg name="PersonPin" width={18} height={18} color={{ fill: theme.textColor.primary }} />
        </View>
        <View style={styles.texts}>
          <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left">
            {t('settings_banner_tags_title')}
          </TextView>
          {isUmaEnabled && (
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {t('settings_banner_tags_subtitle')}
            </TextView>
          )}
        </View>
        <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.textColor.primary }} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', marginTop: Spacing.space16V },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  texts: { flex: 1, gap: 2 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ icon: { padding: 9, borderRadius: 18, backgroundColor: theme.bg.primaryLightest } });
