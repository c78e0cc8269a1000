import {
  NorvelaSkeleton,
  NorvelaSvg,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { ReceiveQRBottomsheet } from '../deposit/ReceiveQRBottomsheet';
import { generateEllipsis } from '../ui/formats';

/** The wallet's address; a press shows it whole, with its code. */
export function AddressHeader() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { address } = useGetAccount();
  const [isOpen, setIsOpen] = useState(false);
  const color = { fill: theme.textColor.neutralLight };
  if (!address)
    return (
      <NorvelaSkeleton>
        <View style={styles.skeleton} />
      </NorvelaSkeleton>
    );
  return (
    <>
      <Pressable
        testID="wallet-address-header"
        accessibilityRole="button"
        accessibilityLabel={`${t('address')}: ${address}`}
        hitSlop={2}
        onPress={() => setIsOpen(true)}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
      >
        <NorvelaSvg name="Wallet" width={20} height={20} color={color} />
        <TextView
          fontSize="BodyM"
          fontType="Medium"
          textColor="neutralLight"
          nativeProps={{ numberOfLines: 1 }}
        >
          {generateEllipsis({ text: address, to: 6, from: 4 })}
        </TextView>
        <NorvelaSvg name="ChevronDown" width={12} height={12} color={color} />
      </Pressable>
      <ReceiveQRBottomsheet isOpen={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      height: 40,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: theme.bg.neutralDark,
    },
    pressed: { opacity: 0.8 },
    skeleton: { width: 156, height: 40, borderRadius: 20 },
  });
