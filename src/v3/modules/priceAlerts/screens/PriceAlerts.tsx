import { useNavigation } from '@react-navigation/native';
import {
  Alert,
  Loader,
  NorvelaButton,
  NorvelaModal,
  NorvelaSvg,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { openSettings } from 'expo-linking';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { customHeader } from '@/app/shared/screens/headers';
import { PriceAlertBoard } from '@/assets/drawings/landings';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { type AlertGroup, useGetAlerts } from '@/money/prices/priceAlerts';
import { normalizeVertical } from '@/styles/scaling';
import { AlertListItem } from '../components/AlertListItem';
import { useNotificationsAllowed } from '../useNotificationsAllowed';

const MAX_ALERTS_PER_CURRENCY = 10;
const BOARD_SIZE = normalizeVertical(300);

const openSystemSettings = () => {
  openSettings().catch(() => undefined);
};

/** Screen with the customer's price alerts. */
export default function PriceAlerts() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { currency } = useRouteParams('PriceAlerts');
  const isAllowed = useNotificationsAllowed();
  const { data: groups, isPending, isError, refetch } = useGetAlerts();
  const [isLimitOpen, setLimitOpen] = useState(false);

  const create = () => {
    logEvent(actionEvent('select_price_alert_continue', { crypto_currency: currency }));
    const currencyAlerts = groups.find((group) => group.currency === currency)?.alerts ?? [];
    if (currencyAlerts.length >= MAX_ALERTS_PER_CURRENCY) setLimitOpen(true);
    else openRoute({ name: 'CreateAlert', params: { currency } });
  };
  useAlertsHeader({ hasCreateButton: groups.length > 0, isAllowed, onPress: create });

  if (isPending) {
    return (
      <Page>
        <Loader />
      </Page>
    );
  }
  if (isError) {
    return (
      <Page>
        <LoadError onRetry={refetch} />
      </Page>
    );
  }
  return (
    <Page hasNoMargins>
      {groups.length ? (
        <AlertList alertsData={groups} isAllowed={isAllowed} />
      ) : (
        <PriceAlertOnboarding isAllowed={isAllowed} onPress={create} />
      )}
      <NorvelaModal
        type="News"
        show={isLimitOpen}
        onClose={() => setLimitOpen(false)}
        iconProps={{ iconName: 'IllustrationWarning', iconBackgroundColor: theme.bg.warningLight }}
        title={t('price_alert_modal_limit_title')}
        subtitle={t('price_alert_modal_limit_subtitle')}
        buttonProps={{ text: t('understood'), buttonOnPress: () => setLimitOpen(false) }}
      />
    </Page>
  );
}

interface AlertsHeaderOptions {
  hasCreateButton: boolean;
  isAllowed: boolean;
  onPress: () => void;
}

function useAlertsHeader({ hasCreateButton, isAllowed, onPress }: AlertsHeaderOptions): void {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const handlePress = useEffectEvent(onPress);

  useEffect(() => {
    const headerRightComponent = () =>
      hasCreateButton && (
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="SMALL"
          iconOnly
          accessibilityLabel={t('price_alert_onboarind_button')}
          disabled={!isAllowed}
          icon={(size, fill) => <NorvelaSvg name="Add" width={size} height={size} color={{ fill }} />}
          onPress={() => handlePress()}
        />
      );
    navigation.setOptions(customHeader({ title: t('price_alert_screen_title'), headerRightComponent }));
  }, [navigation, hasCreateButton, isAllowed, t]);
}

function AlertList({ alertsData, isAllowed }: { alertsData: AlertGroup[]; isAllowed: boolean }) {
  const { t } = useTranslation();
  const [expanded, setExpanded] = useState<string>();
  useEffect(() => logEvent(viewEvent('view_price_alert')), []);
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {!isAllowed && (
        <Alert
          alertType="Error"
          widthAlert="100%"
          hideClose
          titleText={t('price_alert_permission_error_title')}
          subtitle={t('price_alert_permission_error_subtitle')}
          numberOfLinesForTitle={2}
          showAction
          actionName={t('price_alert_permission_error_button')}
          onPressAction={openSystemSettings}
        />
      )}
      {alertsData.map((group) => {
        const isExpanded = group.currency === expanded;
        return (
          <AlertListItem
            key={group.currency}
            item={group}
            isExpanded={isExpanded}
            onToggle={() => setExpanded(isExpanded ? undefined : group.currency)}
          />
        );
      })}
    </ScrollView>
  );
}

function PriceAlertOnboarding({ isAllowed, onPress }: { isAllowed: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const texts = isAllowed
    ? {
        title: t('price_alert_onboardin_title'),
        description: t('price_alert_onboarind_text'),
        button: t('price_alert_onboarind_button'),
      }
    : {
        title: t('price_alert_onboarding_permission_title'),
        description: t('price_alert_onboarding_permission_text'),
        button: t('price_alert_onboarding_permission_button'),
      };
  return (
    <ScrollView contentContainerStyle={styles.onboarding}>
      <View style={styles.story}>
        <PriceAlertBoard width={BOARD_SIZE} height={BOARD_SIZE} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {texts.title}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {texts.description}
        </TextView>
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={texts.button}
        onPress={isAllowed ? onPress : openSystemSettings}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { gap: Spacing.space12V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space12V },
  onboarding: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: Spacing.space24V,
    padding: Spacing.space20H,
  },
  story: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});
