import { NorvelaDropDown, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { TextBlockSkeleton } from '../ui/skeletons';
import { CustomFeeError } from './CustomFeeError';
import { GasPriorityBottomsheet } from './GasPriorityBottomsheet';
import { GasPriorityInfoBottomsheet } from './GasPriorityInfoBottomsheet';
import type { Priority, TransactionFeeEstimate } from './gasModel';
import { NetworkFee } from './NetworkFee';
import { PRIORITY_KEYS } from './priorities';

interface FeeRowsProps {
  estimate?: TransactionFeeEstimate;
  priority: Priority;
  onChange: (priority: Priority) => void;
  /** Whether a connected site has requested the transaction. */
  isWc?: boolean;
  isSending?: boolean;
}

/** Rows with the priority of a transaction and its network fee. */
export function FeeRows({ estimate, priority, onChange, isWc, isSending = false }: FeeRowsProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [openSheet, setOpenSheet] = useState<'choice' | 'priorities'>();
  const closeSheet = () => setOpenSheet(undefined);
  // Zur has no priorities: every transaction is equally fast.
  const hasPriorities = !isZurChain(useUser().selectedChain.id);
  const fee = estimate?.estimatedTxFees[priority];
  return (
    <>
      {hasPriorities && (
        <View style={styles.row}>
          <Pressable
            role="button"
            hitSlop={8}
            onPress={() => setOpenSheet('priorities')}
            style={styles.label}
          >
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {t('orvane_mobile_wc_priority')}
            </TextView>
            <NorvelaSvg name="Question" width={16} height={16} color={{ fill: theme.textColor.primary }} />
          </Pressable>
          <View>
            <NorvelaDropDown
              type="Default"
              size="Small"
              icon={(size, color) => (
                <NorvelaSvg name="Clock" width={size} height={size} color={{ fill: color }} />
              )}
              title={t(PRIORITY_KEYS[priority])}
              isDisabled={!estimate || isSending}
              testID="priority-dropdown"
              onPress={() => setOpenSheet('choice')}
            />
          </View>
        </View>
      )}
      {fee && <NetworkFee fee={fee} />}
      {!fee && estimate && <CustomFeeError estimate={estimate} />}
      {!estimate && (
        <View style={styles.row}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
            {t('network_fee')}
          </TextView>
          <TextBlockSkeleton />
        </View>
      )}
      <GasPriorityBottomsheet
        isOpen={openSheet === 'choice'}
        onClose={closeSheet}
        estimate={estimate}
        selectedPriority={priority}
        setSelectedPriority={onChange}
        isWc={isWc}
      />
      <GasPriorityInfoBottomsheet isOpen={openSheet === 'priorities'} onClose={closeSheet} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
});
