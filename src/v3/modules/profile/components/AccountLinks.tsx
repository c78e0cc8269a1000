import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { useBankAccount } from '@/money/usdAccount/useBankAccount';
import { LinkRow } from './LinkRow';

/** The customer's accounts at banks. */
export function AccountLinks() {
  const { t } = useTranslation();
  const { isSectionEnabled } = useFeatures();
  const { validateAndNavigateBankAccount } = useBankAccount();
  return (
    <View style={styles.links}>
      <TextView fontType="Bold" fontSize="SubheadlineM" textAlign="Left">
        {t('bank_accounts')}
      </TextView>
      <LinkRow
        icon="Bank"
        label={t('accounts_list_title')}
        testID="btn-settings-bank-accounts"
        onPress={() => openRoute({ name: 'AccountsList' })}
      />
      {isSectionEnabled(FeatureSection.BANK_ACCOUNT_USD) && (
        <LinkRow
          icon="MonetizationOn"
          label={t('bank_account_create_usd_settings_title')}
          testID="btn-settings-usd-account"
          onPress={validateAndNavigateBankAccount}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ links: { width: '100%', marginTop: Spacing.space24V } });
