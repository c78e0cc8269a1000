import {
  BottomSheet,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { setFiltersMyOrderType } from '@/money/market/tradeActions';
import { type FilterOrdersType, filterOrdersType } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { isSideSelected } from './ordersModel';

const { ALL_ORDES, BUY_ORDERS, SELL_ORDERS } = filterOrdersType;

interface BottomSheetTypeOrderProps {
  isTypeOrderActive: boolean;
  setIsTypeOrderActive: (isActive: boolean) => void;
}

/** Bottom sheet that narrows the order history to purchases or to sales. */
export function BottomSheetTypeOrder({ isTypeOrderActive, setIsTypeOrderActive }: BottomSheetTypeOrderProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const currentSide = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.myOrderType);
  const [selectedSide, setSelectedSide] = useState<FilterOrdersType>(currentSide);
  const [lastSide, setLastSide] = useState(currentSide);
  if (currentSide !== lastSide) {
    setLastSide(currentSide);
    setSelectedSide(currentSide);
  }
  const title = t('zeltotrade_confirmation_order_type_order');
  const handleClose = () => setIsTypeOrderActive(false);
  return (
    <BottomSheet show={isTypeOrderActive} onClose={handleClose} title={title}>
      {[ALL_ORDES, BUY_ORDERS, SELL_ORDERS].map((side) => {
        const isChecked = isSideSelected(selectedSide, side);
        return (
          <Pressable
            key={side.label}
            role="checkbox"
            aria-checked={isChecked}
            aria-label={t(side.label)}
            testID={`order-side-${side.code ?? 'all'}`}
            onPress={() => setSelectedSide(side.code === selectedSide.code ? ALL_ORDES : side)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <TextView fontSize="SubheadlineM" textAlign="Left">
              {t(side.label)}
            </TextView>
            <View style={[styles.box, isChecked && styles.ticked]}>
              {isChecked && (
                <NorvelaSvg
                  name="Check"
                  width={14}
                  height={14}
                  color={{ fill: theme.textColor.neutralLightest }}
                />
              )}
            </View>
          </Pressable>
        );
      })}
      <View style={styles.button}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('filter')}
          testID="button-testid"
          onPress={() => {
            dispatch(setFiltersMyOrderType(selectedSide));
            handleClose();
          }}
        />
      </View>
    </BottomSheet>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    button: { marginTop: Spacing.space12V, marginBottom: Spacing.space16V },
    pressed: { opacity: 0.6 },
    box: {
      width: 24,
      height: 24,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 6,
      borderColor: theme.stroke.primary,
    },
    ticked: { backgroundColor: theme.bg.primary },
  });
