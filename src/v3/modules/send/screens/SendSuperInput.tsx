import {
  BottomSheet,
  Card,
  Chip,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { getImage } from '@/components/bank/paymentMethodLogos';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SectionTitle } from '@/components/SectionTitle';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { useGatewayList, useGateways } from '@/money/gateways/useGateways';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountDataSelector } from '@/store/selectors';
import { SuperInputSearch } from '../superInput/SuperInputSearch';
import { addAccountRoutes, getWithdrawalRoute, isGatewaySupported } from '../superInput/superInputModel';
import { useSuperInputHome } from '../superInput/superInputServices';

/** Screen for sending fiat money to a saved destination, to one found by a search, or as cash. */
export default function SendSuperInput() {
  const { t } = useTranslation();
  useScreenTitle(t('send'));
  const [isAddSheetOpen, setAddSheetOpen] = useState(false);
  const [isRefreshing, setRefreshing] = useState(false);
  const { home, isLoading, reload } = useSuperInputHome();
  const formatGatewayFee = useGatewayFeeFormat();
  const { isClosed } = useGateways();
  const account = useSelector(accountDataSelector);

  // Only a pull shows the refresh indicator: automatic reloads must not move what the customer is pressing.
  const handleRefresh = () => {
    setRefreshing(true);
    reload().finally(() => setRefreshing(false));
  };
  const handleAddAccount = (gateway: string) => {
    setAddSheetOpen(false);
    const name = addAccountRoutes[gateway];
    if (name) openRoute({ name });
  };

  if (!home)
    return (
      <Page>
        {isLoading ? <Loader /> : <LoadError onRetry={reload} testID="send-super-input-error-retry-button" />}
      </Page>
    );

  const { cashout_records, add_cashout_gateways } = home;
  const fixedGateways = home.fixed_cashout_gateways.filter(isGatewaySupported);
  return (
    <Page>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={handleRefresh} />}
      >
        {home.superinput_search_description !== '' && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t(home.superinput_search_description)}
          </TextView>
        )}
        {home.superinput_search_enabled && <SuperInputSearch />}
        {fixedGateways.length > 0 && (
          <SectionTitle style={styles.section}>{t('send_super_input_fixed_gateways_title')}</SectionTitle>
        )}
        {fixedGateways.map(({ gateway }) => (
          <Destination
            key={gateway}
            gateway={gateway}
            title={t(`send_super_input_fixed_gateway_${gateway}`)}
            details={[`${t('fee')} ${formatGatewayFee(gateway)}`]}
            onPress={() => openRoute(getWithdrawalRoute(gateway, ''))}
          />
        ))}
        <View style={styles.heading}>
          <SectionTitle style={styles.grows}>{t('wallet_withdraw_my_accounts')}</SectionTitle>
          {add_cashout_gateways.length > 0 && (
            <NorvelaButton
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('send_super_input_add_account')}
              testID="btn-super-input-add-account"
              onPress={() => setAddSheetOpen(true)}
            />
          )}
        </View>
        {cashout_records.map(({ gateway, active, entity_name, entity_value, field_value }) => (
          <Destination
            key={`${gateway}-${field_value}`}
            gateway={gateway}
            title={t(entity_name)}
            details={[entity_value, `${t('fee')} ${formatGatewayFee(gateway)}`]}
            isUnavailable={!active || !isGatewaySupported({ gateway }) || isClosed(gateway, 'WITHDRAWAL')}
            onPress={() => openRoute(getWithdrawalRoute(gateway, field_value, account?.id_number))}
          />
        ))}
        {cashout_records.length === 0 && <NoAccounts />}
      </ScrollView>
      <BottomSheet
        show={isAddSheetOpen}
        onClose={() => setAddSheetOpen(false)}
        title={t('send_super_input_add_account_bottom_sheet_title')}
      >
        {add_cashout_gateways.map(({ gateway, gateway_warning }) => (
          <Destination
            key={gateway}
            gateway={gateway}
            title={t(gateway)}
            details={[`${t('fee')}: ${formatGatewayFee(gateway)}`]}
            warning={gateway_warning ? t(gateway_warning) : undefined}
            onPress={() => handleAddAccount(gateway)}
          />
        ))}
      </BottomSheet>
    </Page>
  );
}

/** Returns a function that formats the percentage that a gateway takes for a withdrawal. */
function useGatewayFeeFormat() {
  const { feeRate } = useMoneyFormat();
  const { all } = useGatewayList();
  return (gateway: string) => feeRate(findGatewayAction(all, gateway, 'WITHDRAWAL')?.fee);
}

interface DestinationProps {
  gateway: string;
  title: string;
  details: readonly string[];
  warning?: string;
  isUnavailable?: boolean;
  onPress: () => void;
}

function Destination({ gateway, title, details, warning, isUnavailable = false, onPress }: DestinationProps) {
  const { t } = useTranslation();
  const themed = useThemeAwareObject(createStyles);
  return (
    <Card
      testID={`super-input-${gateway}`}
      onPress={onPress}
      disabledOnPress={isUnavailable}
      style={themed.card}
    >
      <Image
        source={getImage(gateway)}
        resizeMode="contain"
        alt=""
        style={[themed.logo, isUnavailable && themed.faded]}
      />
      <View style={styles.grows}>
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Left"
          textColor={isUnavailable ? 'disabled' : 'neutralDark'}
          nativeProps={{ numberOfLines: 1 }}
        >
          {title}
        </TextView>
        {details.filter(Boolean).map((detail) => (
          <TextView
            key={detail}
            fontSize="BodyS"
            textAlign="Left"
            textColor={isUnavailable ? 'disabled' : 'neutralLight'}
          >
            {detail}
          </TextView>
        ))}
        {warning && (
          <TextView fontSize="BodyS" textAlign="Left" textColor="warning">
            {warning}
          </TextView>
        )}
      </View>
      {isUnavailable && (
        <Chip status="Pending" size="Xsmall" icon title={t('super_input_section_item_chip')} />
      )}
    </Card>
  );
}

function NoAccounts() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateBankAccounts" width={123} height={123} />
      <TextView fontSize="SubheadlineM" fontType="Bold">
        {t('you_do_not_have_any_account')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: Spacing.space24V },
  section: { marginTop: Spacing.space24V },
  heading: { flexDirection: 'row', alignItems: 'center', marginTop: Spacing.space24V },
  grows: { flex: 1 },
  empty: { alignItems: 'center', gap: Spacing.space12V, marginTop: Spacing.space24V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      marginTop: Spacing.space12V,
      backgroundColor: theme.bg.neutralLightest,
    },
    logo: { width: 48, height: 48, borderRadius: 24 },
    faded: { opacity: 0.2 },
  });
