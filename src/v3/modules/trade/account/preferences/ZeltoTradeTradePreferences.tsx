import { Accordion, Spacing, Switch, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { showTradeFailure } from '@/money/market/failures';
import { loadTradeProfile } from '@/money/market/market';
import { serviceRequest } from '@/money/market/serviceRequest';
import { setUserProfile } from '@/money/market/tradeActions';
import { useProfileTrade } from '@/money/market/useMarket';
import { plainStorage } from '@/platform/plainStorage';
import type { TradeUserProfile } from '@/store/slices/zeltoTrade';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen for the customer's trading preferences. */
export default function ZeltoTradeTradePreferences() {
  const { t } = useTranslation();
  useNavigationHeaderTitle('zeltotrade_preferences_header');
  const { userProfile, state, retry } = useProfileTrade();
  if (!userProfile) return <LoadingOrError state={state} retry={retry} />;
  return (
    <Page>
      <View style={styles.content}>
        <Accordion
          type="Card"
          status="Congrats"
          testID="trade-preferences-accordion"
          title={t('zeltotrade_preferences_accordion_title')}
        >
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {t('zeltotrade_preferences_accordion_description')}
          </TextView>
          <View style={styles.row}>
            <TextView fontSize="BodyM" textAlign="Left" style={styles.label}>
              {t('zeltotrade_preferences_switch_description')}
            </TextView>
            <ConfirmationSwitch settings={userProfile.settings} />
          </View>
        </Accordion>
      </View>
    </Page>
  );
}

/**
 * Storage key of the last choice on this device. It is never read, because the trading back end stores the
 * setting.
 */
const LAST_CHOICE = 'switchState';

/** Stores an accepted setting at once, so that the next order follows it even if reloading fails. */
const storeConfirmationSetting =
  (confirm_new_orders: boolean): AppThunk =>
  (dispatch, getState) => {
    const { userProfile } = getState().zeltoTrade;
    if (userProfile)
      dispatch(setUserProfile({ ...userProfile, settings: { ...userProfile.settings, confirm_new_orders } }));
  };

function ConfirmationSwitch({ settings }: Pick<TradeUserProfile, 'settings'>) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  // The switch keeps its own state. A new key resets it to the setting in the profile.
  const [switchKey, setSwitchKey] = useState(0);
  const [isSaving, setSaving] = useState(false);

  const save = async (confirm_new_orders: boolean) => {
    setSaving(true);
    plainStorage.setItem(LAST_CHOICE, String(confirm_new_orders)).catch(() => undefined);
    const outcome = await change({ reload: loadTradeProfile }, () =>
      serviceRequest<object>('PUT', endpoints.setUserPreferences, { confirm_new_orders }),
    );
    setSaving(false);
    if (outcome.status === 'refused') showTradeFailure(outcome.failure);
    if (outcome.status === 'done') dispatch(storeConfirmationSetting(confirm_new_orders));
    else setSwitchKey(switchKey + 1);
    // The setting may have changed, so the profile is reloaded. Until then, all orders must be confirmed.
    if (outcome.status === 'unknown') dispatch(setUserProfile(null));
  };
  return (
    <Switch
      key={switchKey}
      disabled={isSaving}
      defaultValue={settings.confirm_new_orders}
      onValueChange={save}
      aria-label={t('zeltotrade_preferences_switch_description')}
      testID="confirm-orders"
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: Spacing.space16V },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    marginTop: Spacing.space16V,
  },
  label: { flex: 1 },
});
