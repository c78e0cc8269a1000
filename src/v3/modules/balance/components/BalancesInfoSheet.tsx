import {
  BottomSheet,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FinanceUp } from '@/assets/drawings/appIcons';
import { ZeltoQuessaBalanceIcon, ZeltoQuessaChip } from '@/assets/drawings/quessa';
import { accountDataSelector } from '@/store/selectors';

interface BalancesInfoSheetProps {
  isVisible: boolean;
  onClose: () => void;
}

/** Bottom sheet that explains what the total is made of. */
export function BalancesInfoSheet({ isVisible, onClose }: BalancesInfoSheetProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isPremium = useSelector(accountDataSelector)?.is_otc_account ?? false;
  const iconColor = theme.textColor.primary;
  const portfolioIcon = isPremium ? (
    <ZeltoQuessaBalanceIcon />
  ) : (
    <NorvelaSvg name="Balances" width={16} height={16} color={{ fill: iconColor }} />
  );

  return (
    <BottomSheet show={isVisible} onClose={onClose} title={t('balance_wallet_bottom_sheet_info_title')}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('balance_wallet_bottom_sheet_info_subtitle')}
      </TextView>
      <InfoRow
        icon={portfolioIcon}
        title={t('balance_wallet_bottom_sheet_info_portfolio')}
        chip={isPremium && <ZeltoQuessaChip />}
      >
        <Sentence
          parts={[
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_part_one'),
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_part_two'),
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_part_three'),
          ]}
        />
        <Sentence
          parts={[
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_helper_part_one'),
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_helper_part_two'),
            t('balance_wallet_bottom_sheet_info_wallet_subtitle_helper_part_three'),
          ]}
        />
      </InfoRow>
      <View style={styles.divider} />
      <InfoRow
        icon={<FinanceUp width={16} height={16} fill={iconColor} />}
        title={t('balance_wallet_bottom_sheet_info_pnl')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('balance_wallet_bottom_sheet_info_pnl_title')}
        </TextView>
      </InfoRow>
    </BottomSheet>
  );
}

interface InfoRowProps {
  icon: ReactNode;
  title: string;
  chip?: ReactNode;
  children: ReactNode;
}

function InfoRow({ icon, title, chip, children }: InfoRowProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.title}>
        <View style={styles.icon}>{icon}</View>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        {chip}
      </View>
      {children}
    </View>
  );
}

/** A sentence whose middle part is bold. */
function Sentence({ parts: [before, bold, after] }: { parts: [string, string, string] }) {
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
      {before}{' '}
      <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLight">
        {bold}
      </TextView>{' '}
      {after}
    </TextView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { gap: Spacing.space8V, paddingVertical: Spacing.space16V },
    title: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
    icon: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLighter,
    },
    divider: { height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
