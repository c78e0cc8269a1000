import { Card, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { percentIcon, pinLocation } from '@/assets/bitmaps/icons';

export interface AddressRowsProps {
  /** Label of the address. If the address or its label is missing, neither row is shown. */
  addressText?: string;
  address?: string;
  navigateToAddress?: () => void;
  /** Label of the network fee. */
  networkFeeText?: string;
  /** Key of the text that names the chosen fee level. */
  feeType?: string;
  navigateToChangeNetworkFee?: () => void;
}

/**
 * Rows with the address and the fee level of a send. Pressing a row lets the customer change it. Part of
 * `TransactionDetail`.
 */
export function AddressRows({
  addressText,
  address,
  navigateToAddress,
  networkFeeText,
  feeType,
  navigateToChangeNetworkFee,
}: AddressRowsProps) {
  const { t } = useTranslation();
  if (!addressText || !address) return null;
  return (
    <>
      <Row
        testID="text-address"
        picture={pinLocation}
        label={addressText}
        value={address}
        onPress={navigateToAddress}
      />
      <Row
        testID="txn-detail-address-fee"
        picture={percentIcon}
        label={networkFeeText}
        value={feeType ? t(feeType) : ''}
        onPress={navigateToChangeNetworkFee}
      />
    </>
  );
}

interface RowProps {
  testID: string;
  picture: ImageSourcePropType;
  label?: string;
  value: string;
  onPress?: () => void;
}

function Row({ testID, picture, label, value, onPress }: RowProps) {
  const { theme } = useTheme();
  return (
    <Card testID={testID} onPress={() => onPress?.()} style={styles.row}>
      <Image source={picture} resizeMode="contain" alt="" style={styles.picture} />
      <View style={styles.texts}>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {label}
        </TextView>
        <TextView fontSize="BodyS" fontType="Bold" textAlign="Left">
          {value}
        </TextView>
      </View>
      <NorvelaSvg name="ChevronRight" width={20} height={20} color={{ fill: theme.textColor.neutralLight }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 12, padding: 16 },
  picture: { width: 24, height: 24 },
  texts: { flex: 1, gap: 2 },
});
