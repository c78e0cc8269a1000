import { BottomSheet, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ApiChainIds } from '../core/constants';
import { useUser } from '../core/user';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { flatRow, ListItem } from '../ui/ListItem';
import { suggestFees } from './customGasModel';
import type { Priority, TransactionFeeEstimate } from './gasModel';
import { PRIORITY_KEYS } from './priorities';

interface GasPriorityBottomsheetProps {
  isOpen: boolean;
  onClose: () => void;
  estimate?: TransactionFeeEstimate;
  selectedPriority: Priority;
  setSelectedPriority: (priority: Priority) => void;
  /** Whether a connected site has requested the transaction. If so, only the lowest priority is offered. */
  isWc?: boolean;
}

/** The fees set by hand, "4", have a row of their own. */
const NETWORK_PRIORITIES: readonly Priority[] = ['1', '2', '3'];

/** Bottom sheet on which the customer chooses between a fast and a cheap transaction. */
export function GasPriorityBottomsheet({
  isOpen,
  onClose,
  estimate,
  selectedPriority,
  setSelectedPriority,
  isWc = false,
}: GasPriorityBottomsheetProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { selectedChain } = useUser();
  const title = t('orvane_mobile_wc_select_priority');
  const customFee = estimate?.estimatedTxFees['4'];
  const color = { fill: theme.stroke.primary };
  const renderRadio = (isSelected: boolean) =>
    isSelected ? (
      <NorvelaSvg name="CheckCircle" width={20} height={20} color={color} />
    ) : (
      <View style={[styles.ring, { borderColor: theme.stroke.neutralLighter }]} />
    );

  const handleSelect = (priority: Priority) => {
    setSelectedPriority(priority);
    onClose();
  };
  const openCustomFees = () => {
    onClose();
    walletNavigation.navigate(SCREENS.SELECT_CUSTOM_GAS, {
      minMaxFee: estimate?.maxFeePerGas,
      leastGas: estimate?.leastGas,
      suggested: estimate && suggestFees(estimate),
    });
  };
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title} testID="gas-priority-selector">
      <View style={styles.content}>
        {(isWc ? NETWORK_PRIORITIES.slice(0, 1) : NETWORK_PRIORITIES).map((priority) => {
          const fee = estimate?.estimatedTxFees[priority];
          if (!fee) return null;
          return (
            <ListItem
              key={priority}
              testID={`gas-priority-${priority}`}
              title={t(PRIORITY_KEYS[priority])}
              subtitle={fee.usd}
              isSelected={priority === selectedPriority}
              rightComponent={renderRadio(priority === selectedPriority)}
              onPress={() => handleSelect(priority)}
              style={flatRow}
            />
          );
        })}
        {!isWc && selectedChain.id === ApiChainIds.EthereumMainnet && (
          <ListItem
            testID="gas-priority-4"
            title={t(PRIORITY_KEYS['4'])}
            subtitle={customFee ? `${customFee.usd} (${customFee.crypto})` : '-- --'}
            isSelected={selectedPriority === '4'}
            rightComponent={
              <>
                <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
                  {t('config')}
                </TextView>
                <NorvelaSvg name="ChevronRight" width={16} height={16} color={color} />
              </>
            }
            onPress={openCustomFees}
            style={flatRow}
          />
        )}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space8V, paddingBottom: Spacing.space24V },
  ring: { width: 20, height: 20, borderRadius: 10, borderWidth: 1.5 },
});
