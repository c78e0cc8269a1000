import { useNavigation } from '@react-navigation/native';
import {
  Alert,
  BottomSheet,
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { customHeader } from '@/app/shared/screens/headers';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { GatewayGate } from '@/components/bank/GatewayGate';
import { useCopy } from '@/components/copy/useCopy';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { useGatewayList } from '@/money/gateways/useGateways';
import { findBankAccountScreen, openAccountSelector } from '@/money/usdAccount/bankAccountEntry';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { bankAccountUsdInfoSelector } from '@/store/selectors';
import type { BankAccountUsdDetails } from '@/store/slices/bankAccount';
import { createMesageCopy, type DetailRow, isMonthlyLimitsExceeded, loadDetailsView } from '../detailsModel';
import { BankAccountDetailsEvents } from '../usdEvents';

/** Parses a route parameter, which links pass as a string. */
const parseFlag = (flag?: boolean | string) => flag === true || flag === 'true';

/** Screen with the bank details for transfers from the United States to the customer's US dollar account. */
export default function BankAccountDetails() {
  const params = useRouteParams('BankAccountDetails');
  const { details, isLoading, load } = useUsdAccount();
  useHeaderBackToPrevious(parseFlag(params?.isGoBack));

  if (isLoading) return <Loader />;
  if (!details)
    return (
      <Page>
        <LoadError onRetry={load} />
      </Page>
    );
  return (
    <GatewayGate gateway="bridge" action="DEPOSIT">
      <Account details={details} showsLimits={parseFlag(params?.showLimits)} />
    </GatewayGate>
  );
}

function Account({ details, showsLimits }: { details: BankAccountUsdDetails; showsLimits: boolean }) {
  const { t } = useTranslation();
  const { t: countryT } = useCountryTranslation();
  useScreenTitle(countryT('bank_account_usd_details_title'));
  const { limits } = useSelector(bankAccountUsdInfoSelector);
  const { feeRate } = useMoneyFormat();
  const fee = findGatewayAction(useGatewayList().all, 'bridge', 'DEPOSIT')?.fee;
  const [isInfoVisible, setInfoVisible] = useState(false);
  const isOverLimit = showsLimits && isMonthlyLimitsExceeded(limits);
  const noticeKey = isOverLimit
    ? 'bank_account_usd_details_limits_title'
    : 'bank_account_usd_details_info_title';

  return (
    <Page>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.title}>
          <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
            {countryT('bank_account_usd_details_subtitle')}
          </TextView>
        </View>
        <Card disabledOnPress style={styles.card}>
          {loadDetailsView(details, t).map((row, index) => (
            <Detail key={row.label} row={row} isFirst={index === 0} />
          ))}
        </Card>
        <NorvelaButton
          testID="details"
          buttonType="SECONDARY"
          buttonSize="MEDIUM"
          showIcon
          icon={(size, color) => (
            <NorvelaSvg name="Share" width={size} height={size} color={{ fill: color }} />
          )}
          text={countryT('bank_account_details_share')}
          onPress={() => share(createMesageCopy(details, t))}
        />
        <TextView fontSize="BodyM" textColor="neutralLight">
          {countryT('bank_account_usd_details_legend')}
        </TextView>
        <Alert
          hideClose
          showAction
          widthAlert="100%"
          alertType={isOverLimit ? 'Info' : 'Default'}
          titleText={countryT(noticeKey, { fee: feeRate(fee), fixed: countryT('fixed_cost') })}
          numberOfLinesForTitle={2}
          actionName={countryT('bank_account_usd_more')}
          onPressAction={() => setInfoVisible(true)}
        />
      </ScrollView>
      <BottomSheet
        show={isInfoVisible}
        onClose={() => setInfoVisible(false)}
        accessibilityLabel={countryT('bank_account_usd_more')}
      >
        <View style={styles.info}>
          <Info
            title={countryT('bank_account_usd_more_title')}
            texts={[
              countryT('bank_account_usd_more_subtitle'),
              countryT('bank_account_usd_more_description'),
            ]}
          />
          <Info
            title={countryT('bank_account_usd_more_two_title')}
            texts={[countryT('bank_account_usd_more_two_subtitle')]}
          />
        </View>
      </BottomSheet>
    </Page>
  );
}

/**
 * Returns the stored account and loads its current data. If the account isn't open, this screen is replaced
 * by the one for the account's status, or by the offer.
 */
function useUsdAccount() {
  const details = useSelector(openAccountSelector);
  const [isLoading, setLoading] = useState(!details);
  const navigation = useNavigation();

  const load = async () => {
    setLoading(true);
    const screen = await findBankAccountScreen();
    const needsOtherScreen = screen && screen.name !== 'BankAccountDetails';
    // A customer who has opened another screen meanwhile stays there.
    if (needsOtherScreen && navigation.isFocused()) {
      navigationService.pop();
      openRoute(screen);
    }
    setLoading(false);
  };

  const onMount = useEffectEvent(() => {
    logEvent({ segmentView: { name: BankAccountDetailsEvents.ViewDepositUsdAccount } });
    load();
  });
  useEffect(() => onMount(), []);

  return { details, isLoading: isLoading && !details, load };
}

function share(text: string) {
  logEvent({ segment: { name: BankAccountDetailsEvents.SelectDepositUsdAccountCopy } });
  return shareOrCopy(text);
}

/** Makes the header's back button lead to the previous screen instead of the home screen. */
function useHeaderBackToPrevious(isGoBack: boolean): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (isGoBack) navigation.setOptions({ header: customHeader().header });
  }, [navigation, isGoBack]);
}

function Detail({ row, isFirst }: { row: DetailRow; isFirst: boolean }) {
  const { label, value } = row;
  const { theme } = useTheme();
  const { t } = useCountryTranslation();
  const { copyWithToast } = useCopy();
  const themedStyles = useThemeAwareObject(createStyles);

  const handleCopy = () => {
    const copiedText = t('copied_to_clipboard');
    const lowerCaseText = `${copiedText.charAt(0).toLowerCase()}${copiedText.slice(1)}`;
    return copyWithToast(value, `${label} ${lowerCaseText}`);
  };

  const texts = (
    <>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
        {label}
      </TextView>
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={styles.value}>
        {value}
      </TextView>
    </>
  );
  // The first row is the customer's own name, so it has no copy button.
  if (isFirst)
    return (
      <View style={themedStyles.row}>
        {texts}
        <View style={styles.noIcon} />
      </View>
    );
  return (
    <Pressable
      role="button"
      aria-label={`${label} ${value}. ${t('copy')}`}
      onPress={handleCopy}
      style={({ pressed }) => [themedStyles.row, themedStyles.ruled, pressed && styles.pressed]}
    >
      {texts}
      <NorvelaSvg name="ContentCopy" width={18} height={18} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const Info = ({ title, texts }: { title: string; texts: string[] }) => (
  <View style={styles.block}>
    <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
      {title}
    </TextView>
    {texts.map((text) => (
      <TextView key={text} fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {text}
      </TextView>
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  title: { gap: Spacing.space8V },
  card: { paddingVertical: 4, paddingHorizontal: 16 },
  label: { width: '33%' },
  value: { flex: 1 },
  noIcon: { width: 18 },
  pressed: { opacity: 0.5 },
  info: { gap: Spacing.space24V, paddingBottom: Spacing.space16V },
  block: { gap: Spacing.space8V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50, paddingVertical: 8 },
    ruled: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
  });
