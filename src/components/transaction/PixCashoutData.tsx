import { Card, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { cbuOperation, detailBank, detailProfile } from '@/assets/bitmaps/options';

interface PixCashoutDataProps {
  holder?: string;
  accountNumber?: string;
  bankName?: string;
}

/** Card with the account that receives a PIX withdrawal. */
export function PixCashoutData({ holder, accountNumber, bankName }: PixCashoutDataProps) {
  const { t } = useTranslation();
  return (
    <Card disabledOnPress style={layout.card}>
      <AccountField icon={detailProfile} label={t('pix_cashout_holder')} value={holder} />
      <AccountField icon={cbuOperation} label={t('pix_cashout_account_number')} value={accountNumber} />
      <AccountField icon={detailBank} label={t('pix_cashout_bank')} value={bankName} />
    </Card>
  );
}

function AccountField({ icon, label, value }: { icon: ImageSourcePropType; label: string; value?: string }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={layout.fact}>
      <View style={styles.circle}>
        <Image source={icon} resizeMode="contain" alt="" style={layout.icon} />
      </View>
      <View style={layout.texts}>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {label}
        </TextView>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {value}
        </TextView>
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  card: { alignSelf: 'stretch', gap: 16, padding: 16 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 20, height: 20 },
  texts: { flex: 1, gap: 2 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    circle: {
      width: 36,
      height: 36,
      borderRadius: 18,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLighter,
    },
  });
