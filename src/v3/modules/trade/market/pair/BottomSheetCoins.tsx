import { BottomSheet, Spacing } from '@zelto/norvela';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { FilterAndSearchPairs } from '../pairs/FilterAndSearchPairs';

interface BottomSheetCoinsProps {
  show: boolean;
  onClose: () => void;
  handleSelectPair: (entry: PairSummary) => void;
}

/** Bottom sheet for switching to another pair. */
export function BottomSheetCoins({ show, onClose, handleSelectPair }: BottomSheetCoinsProps) {
  const { height } = useWindowDimensions();
  return (
    <BottomSheet show={show} onClose={onClose} isList>
      <View style={[styles.list, { height: height * 0.75 }]}>
        {show && <FilterAndSearchPairs handleSelectPair={handleSelectPair} />}
      </View>
    </BottomSheet>
  );
}

/** The list has margins of its own, so those of the bottom sheet are undone. */
const styles = StyleSheet.create({ list: { flexShrink: 1, marginHorizontal: -Spacing.space20H } });
