import { NorvelaSvg } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import type { DefiProvider } from '@/store/slices/defi';

interface ProtocolLogoProps {
  opportunity: Pick<DefiProvider, 'images'> | undefined;
  size: number;
}

export const ProtocolLogo = ({ opportunity, size }: ProtocolLogoProps) => (
  <View style={[styles.logo, { width: size, height: size }]}>
    {opportunity?.images?.image_svg && (
      <NorvelaSvg uri={opportunity.images.image_svg} width={size} height={size} />
    )}
  </View>
);

const styles = StyleSheet.create({ logo: { borderRadius: 999, overflow: 'hidden' } });
