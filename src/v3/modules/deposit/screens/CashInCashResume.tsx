import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { transferMethodRapipago } from '@/assets/bitmaps/paymentMethods';
import { GatewayGate } from '@/components/bank/GatewayGate';
import { useCopy } from '@/components/copy/useCopy';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { findLimit } from '@/money/limits/limitsModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';

const LOGO_SIZE = 60;

/** Screen with the customer's code for depositing cash at a counter. */
export default function CashInCashResume() {
  return (
    <GatewayGate gateway="cash" action="DEPOSIT">
      <Code />
    </GatewayGate>
  );
}

function Code() {
  const { t } = useTranslation();
  const { amount } = useMoneyFormat();
  const styles = useThemeAwareObject(createStyles);
  const { copyWithToast } = useCopy();
  const { state, retry } = useResources(resources.account, resources.limits);
  const clientCode = String(useSelector(accountDataSelector)?.client_code ?? '');
  const codeText = `# ${clientCode}`;
  const limit = useSelector((root: RootState) => findLimit(root.limits.data, 'cash', 'DEPOSIT'));

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  const { currency = '', limits } = limit ?? {};
  const dailyLimit = limits?.daily_amount;
  const hasNoLimit = dailyLimit === -1;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('cash_in_cash_resume_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {t('cash_in_cash_resume_subtitle')}
        </TextView>
        <Image source={transferMethodRapipago} alt="Rapipago" style={styles.logo} />
        <Card disabledOnPress style={styles.card}>
          <SingleLineText fontSize="DisplayL" fontType="Bold">
            {codeText}
          </SingleLineText>
          <View style={styles.rule} />
          <NorvelaButton
            testID="btn-deposit-resume-copy-code"
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={t('copy_code')}
            showIcon
            icon={(size, fill) => <NorvelaSvg name="Copy" width={size} height={size} color={{ fill }} />}
            onPress={() => copyWithToast(clientCode)}
          />
        </Card>
        <View style={styles.limit}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('cash_in_cash_resume_max_limit')}
          </TextView>
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {hasNoLimit ? t('no_limits') : amount({ amount: dailyLimit, currency, always: true })}
          </TextView>
        </View>
        <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.steps}>
          {t('cash_in_cash_resume_steps')}
        </TextView>
      </ScrollView>
      <NorvelaButton
        testID="btn-deposit-resume-go-home"
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('go_dashboard')}
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { alignItems: 'center', gap: Spacing.space16V, paddingVertical: 8 },
    logo: { width: LOGO_SIZE, height: LOGO_SIZE, borderRadius: LOGO_SIZE / 2 },
    card: { width: '100%', alignItems: 'center', gap: 12, padding: 16 },
    rule: { width: '100%', height: 1, backgroundColor: theme.stroke.neutralLighter },
    limit: { width: '100%', gap: 4 },
    steps: { width: '100%', lineHeight: 28 },
  });
