import { NorvelaSkeleton, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { ReceiveQRBottomsheet } from '../deposit/ReceiveQRBottomsheet';
import { generateEllipsis } from '../ui/formats';
import { HeaderPill } from '../ui/HeaderPill';

/** Header button with the wallet's address. A press shows the whole address and its QR code. */
export function AddressHeader() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { address, isValidating } = useGetAccount();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      {!address || isValidating ? (
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      ) : (
        <HeaderPill
          label={`${t('address')}: ${address}`}
          testID="wallet-address-header"
          onPress={() => setIsOpen(true)}
        >
          <NorvelaSvg name="Wallet" width={20} height={20} color={{ fill: theme.textColor.neutralLight }} />
          <TextView
            fontSize="BodyM"
            fontType="Medium"
            textColor="neutralLight"
            nativeProps={{ numberOfLines: 1 }}
          >
            {generateEllipsis({ text: address, to: 6, from: 4 })}
          </TextView>
        </HeaderPill>
      )}
      {/* Stays open while the address is loaded again, for example after a push message. */}
      <ReceiveQRBottomsheet isOpen={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({ skeleton: { width: 156, height: 40, borderRadius: 20 } });
