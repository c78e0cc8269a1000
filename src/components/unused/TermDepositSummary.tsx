import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Advertisement } from '../notices/Advertisement';
import { CheckBoxCard } from '../selection/CheckBoxCard';
import { Detail } from './Detail';
import { type DetailAmounts, getTermDepositPayout } from './detailModel';
import { TotalRow } from './TotalRow';

export interface TermDepositProps {
  totalText: string;
  /** Already formatted. */
  termDepositEndDate?: string;
  /** In crypto. */
  termDepositProfit?: string;
  /** Already formatted. */
  annual_interest_rate?: string;
  autoRenewalValue?: boolean;
  toggleAutoRenewal?: () => void;
}

/** The yield of a term deposit, and a check box for its automatic renewal. Part of `TransactionDetail`. */
export function TermDepositSummary({
  amount,
  ticker,
  totalText,
  termDepositEndDate = '',
  termDepositProfit = '0',
  annual_interest_rate = '',
  autoRenewalValue = true,
  toggleAutoRenewal,
  children,
}: TermDepositProps & DetailAmounts & { children?: ReactNode }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.deposit}>
      <View style={styles.rows}>
        <Detail isTermDeposit text={t('investment_expiration')} value={termDepositEndDate} />
        <Detail isTermDeposit text={t('investment_profit')} value={termDepositProfit} ticker={ticker} />
        <Detail isTermDeposit text={t('investment_annual_interest_rate')} value={annual_interest_rate} />
      </View>
      <TotalRow
        isTermDeposit
        text={totalText}
        value={getTermDepositPayout(amount, termDepositProfit)}
        ticker={ticker}
      />
      {children}
      <CheckBoxCard
        active={autoRenewalValue}
        onChange={() => toggleAutoRenewal?.()}
        text={t('auto_renewal')}
        withAlert
      />
      <Advertisement advertisementText={t('investments_info', { ticker })} style={styles.borderless} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    deposit: { gap: 16 },
    rows: { paddingBottom: 8, borderBottomWidth: 1, borderColor: theme.stroke.neutralLighter },
    borderless: { borderWidth: 0 },
  });
