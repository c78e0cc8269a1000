import { CheckBox, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { updateStoredAccount } from '@/api/actions/accountActions';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { AutomaticConversion as Picture } from '@/assets/drawings/landings';
import { CurrencyBadges } from '@/components/currencies/CurrencyBadges';
import { DepositCurrencySelector } from '@/components/currencies/DepositCurrencySelector';
import { Page } from '@/components/Page';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { useAcceptance } from '@/money/terms/useTerms';
import { openURL } from '@/platform/openURL';
import { useAppDispatch } from '@/store/useAppDispatch';

const titleKeys = ['onboarding_zqd_title_one', 'onboarding_zqd_title_two', 'onboarding_zqd_title_three'];
/** Lets the customer see that accepting has worked. */
const CLOSE_DELAY_MS = 500;

/**
 * Offers to convert each deposit into the stablecoin. The screen can be closed only by accepting, or after
 * accepting has failed.
 */
export default function AutomaticConversion() {
  const { tyc } = useRouteParams('AutomaticConversion');
  const { t } = useCountryTranslation();
  const styles = useThemeAwareObject(createStyles);
  const closeScreen = useCloseScreen();
  const dispatch = useAppDispatch();
  const { accept, isAccepting } = useAcceptance(tyc.id);
  const [isChecked, setChecked] = useState(false);
  // Preselects the terms' default currency, because the account may still have the one used before this
  // offer.
  const [currency, setCurrency] = useState(tyc.extra?.default_currency ?? SpecialCoins.ZQD);
  // After a failed attempt the screen can be closed, so that it doesn't keep the customer from their money.
  const [isError, setError] = useState(false);
  useBackKeyOverride(isError ? closeScreen : undefined);
  useEffect(() => logEvent(viewEvent('view_modal_deposit_currency')), []);

  const handleAccept = async () => {
    const currencyField = tyc.accept_field ? { [tyc.accept_field]: currency } : undefined;
    const isAccepted = await accept(currencyField);
    if (!isAccepted) {
      setError(true);
      showToast(t('automatic_conversion_accepted_tyc_error'));
      return;
    }
    if (tyc.accept_field) dispatch(updateStoredAccount({ deposit_currency: currency }));
    setTimeout(closeScreen, CLOSE_DELAY_MS);
  };

  return (
    <Page>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Picture width={180} height={180} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('onboarding_zqd_title')}
        </TextView>
        {titleKeys.map((key, index) => (
          <View key={key} style={styles.point}>
            <View style={styles.marker}>
              <TextView fontSize="SubheadlineM" fontType="Bold" textColor="primary">
                {index + 1}
              </TextView>
            </View>
            <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
              {t(key)}
            </TextView>
          </View>
        ))}
        {tyc.extra?.show_dropdown && (
          <>
            <TextView fontSize="SubheadlineM" fontType="Bold">
              {t('automatic_conversion_choice_currency_deposit')}
            </TextView>
            <View style={styles.choice}>
              <DepositCurrencySelector
                source="welcome_modal"
                type="dropDown"
                sendDataBack={false}
                selected={currency}
                onSelectedCurrency={(choice) => setCurrency(choice.currency)}
              />
              <CurrencyBadges currency={currency} location="automaticConversion" />
            </View>
          </>
        )}
      </ScrollView>
      <View style={styles.terms}>
        <CheckBox
          type="Large"
          defaultValue={isChecked}
          onPress={setChecked}
          aria-label={`${t('tyc_tile_part_one')} ${t('tyc_title_part_two')}`}
        />
        <TextView
          fontSize="BodyM"
          textAlign="Left"
          style={styles.text}
          nativeProps={{
            role: 'link',
            onPress: () => {
              openURL(tyc.link).catch(() => undefined);
            },
          }}
        >
          {`${t('tyc_tile_part_one')} `}
          <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
            {t('tyc_title_part_two')}
          </TextView>
        </TextView>
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('onboarding_zqd_button')}
        disabled={!isChecked}
        loading={isAccepting}
        onPress={handleAccept}
      />
      {isError && (
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('go_dashboard')}
          disabled={isAccepting}
          onPress={closeScreen}
        />
      )}
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: Spacing.space16V, paddingVertical: Spacing.space16V },
    point: { width: '100%', minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 16 },
    marker: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 12,
      backgroundColor: theme.bg.primaryLightest,
    },
    text: { flex: 1 },
    choice: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    terms: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: Spacing.space12V },
  });
