import { BottomSheet, NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { formatNumber } from '@/lib/core/numberFormats';
import { transactionStatuses } from '@/store/constants/transactionStates';
import { Separator } from '../Separator';
import { type BankDetail, BankTransferModalDetail } from './BankTransferModalDetail';

interface BankDataRow extends BankDetail {
  /** A press deletes the account. */
  delete?: boolean;
  id?: string | number;
}

interface BankTransferModalProps {
  data: readonly BankDataRow[];
  isModalVisible: boolean;
  setModalNotVisible: () => void;
  /** If it is empty, no amount is shown. */
  amount: string;
  status?: string;
  deleteBankAccount?: (id: string | number | null) => void;
}

/**
 * Bottom sheet with the details of a bank account and the transferred amount. New screens use `AccountSheet`.
 */
export function BankTransferModal({
  data,
  isModalVisible,
  setModalNotVisible,
  amount,
  status,
  deleteBankAccount,
}: BankTransferModalProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <BottomSheet show={isModalVisible} onClose={setModalNotVisible}>
      <View style={styles.circle}>
        <NorvelaSvg name="Bank" width={40} height={40} color={{ fill: theme.textColor.primary }} />
      </View>
      {amount ? (
        <View style={styles.amount}>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('amount')}
          </TextView>
          <TextView
            fontSize="HeadlineL"
            textColor={status === transactionStatuses.TXN_STATUS_COMPLETED ? 'successDark' : 'warning'}
          >
            {formatNumber(amount, 'fiatFormat')}
          </TextView>
          <Separator />
        </View>
      ) : null}
      {data.map(({ delete: onDelete, id = null, ...row }) => (
        <Fragment key={`${row.title} ${row.value}`}>
          <BankTransferModalDetail {...row} {...{ onDelete, id, deleteBankAccount }} />
          <Separator />
        </Fragment>
      ))}
    </BottomSheet>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    circle: {
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 75,
      height: 75,
      marginBottom: 16,
      borderWidth: 1,
      borderRadius: 38,
      borderColor: theme.stroke.neutralLighter,
    },
    amount: { gap: 8 },
  });
