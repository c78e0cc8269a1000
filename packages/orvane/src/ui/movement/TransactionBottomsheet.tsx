import {
  BottomSheet,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useUser } from '../../core/user';
import { host } from '../../host';
import { Chip } from '../Chip';
import { DetailRow } from '../DetailRow';
import { SEGMENT_EVENTS } from '../events';
import { generateEllipsis } from '../formats';
import type { HistoryRow } from './HistoryRow';
import { MovementIcon } from './MovementIcon';

interface TransactionBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
  item: HistoryRow;
}

/** Bottom sheet with the details of a transaction. The sender's address and the hash can be copied. */
export function TransactionBottomsheet({ isOpen, onClose, item }: TransactionBottomsheetProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { name: network } = useUser().selectedChain;
  const { balance, date, status, from, to, tsxHash, gasPrice } = item;
  const { name: titleKey, state } = status;
  const progress = PROGRESS[state === 'pending' || state === 'failed' ? state : 'completed'];

  useEffect(() => {
    if (isOpen) host.screen(SEGMENT_EVENTS.VIEW_ORVANE_HISTORY_DETAILS, { network });
  }, [isOpen, network]);
  return (
    <BottomSheet testID="trxBottomsheet" show={isOpen} onClose={onClose}>
      <View style={styles.head}>
        <MovementIcon status={status} />
        <TextView fontSize="SubheadlineM" isHeading>
          {t(titleKey)}
        </TextView>
        <TextView fontSize="DisplayM" fontType="Bold" nativeProps={oneLine}>
          {balance.amount}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight">{`${date.day} - ${date.time}`}</TextView>
        <Chip
          text={t(progress.textKey)}
          textColor={progress.color}
          bgColor={progress.background}
          icon={
            <NorvelaSvg
              name={progress.icon}
              width={16}
              height={16}
              color={{ fill: theme.textColor[progress.color] }}
            />
          }
        />
      </View>
      <View style={styles.details}>
        {to && <DetailRow label={t('for')} value={generateEllipsis({ text: to, to: 12, from: 12 })} />}
        <DetailRow label={t('network')} value={network} />
        <DetailRow label={t('network_fee')} value={gasPrice ?? '-'} />
        <DetailRow
          label={t('address')}
          value={generateEllipsis({ text: from, to: 6, from: 4 })}
          copies={from}
          onCopy={onClose}
        />
        <DetailRow
          label={t('tx_hash')}
          value={generateEllipsis({ text: tsxHash, to: 6, from: 4 })}
          copies={tsxHash}
          onCopy={onClose}
        />
      </View>
    </BottomSheet>
  );
}

const PROGRESS = {
  pending: { textKey: 'pending', color: 'warningDark', background: 'warningLight', icon: 'Clock' },
  failed: { textKey: 'orvane_mobile_failed', color: 'error', background: 'errorLight', icon: 'CloseCross' },
  completed: { textKey: 'completed', color: 'success', background: 'successLight', icon: 'CheckCircle' },
} as const;

const oneLine = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.5 } as const;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    head: { alignItems: 'center', gap: Spacing.space12V, paddingBottom: Spacing.space24V },
    details: {
      paddingTop: Spacing.space12V,
      paddingBottom: Spacing.space24V,
      borderTopWidth: 1,
      borderTopColor: theme.bg.neutralDark,
    },
  });
