import { Card, TextView } from '@zelto/norvela';
import { Image, StyleSheet, View } from 'react-native';
import { getImage } from '@/components/bank/paymentMethodLogos';

interface DestinationCardProps {
  gateway: string;
  title: string;
  subtitle: string;
}

/** Card with the external account that receives the proceeds of a sale. */
export function DestinationCard({ gateway, title, subtitle }: DestinationCardProps) {
  return (
    <Card disabledOnPress style={styles.card}>
      <Image source={getImage(gateway)} resizeMode="contain" alt="" style={styles.logo} />
      <View style={styles.texts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {subtitle}
        </TextView>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, width: '100%', padding: 14 },
  logo: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1, gap: 2 },
});
