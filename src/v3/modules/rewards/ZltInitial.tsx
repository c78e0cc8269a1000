import { NorvelaButton, NorvelaSvg, type NorvelaSvgName, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { navigationService } from '@/app/shared/navigation';
import { zlt } from '@/assets/bitmaps/rewards';
import { Layout } from '@/components/Layout';

/** Screen that introduces the exchange's own coin and its benefits. */
export default function ZltInitial() {
  const { t } = useTranslation();
  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('zlt_debut_button')}
            testID="btn-zlt-initial-screen-primary"
            onPress={() => navigationService.replace('ZltHome')}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('zlt_debut_button_secondary')}
            testID="btn-zlt-initial-screen-secondary"
            onPress={() => {
              navigationService.pop();
              navigationService.navigate('CryptoDetail', { currency: SpecialCoins.ZLT });
            }}
          />
        </View>
      }
    >
      <Image source={zlt} style={styles.picture} resizeMode="contain" alt="" />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t('zlt_debut_title')}
      </TextView>
      <Benefit icon="Gift" title={t('zlt_debut_gift_title')} text={t('zlt_debut_gift_subtitle')} />
      <Benefit
        icon="MonetizationOn"
        title={t('zlt_debut_discount_title')}
        text={t('zlt_debut_discount_subtitle')}
      />
    </Layout>
  );
}

function Benefit({ icon, title, text }: { icon: NorvelaSvgName; title: string; text: string }) {
  const { theme } = useTheme();
  return (
    <View style={styles.benefit}>
      <NorvelaSvg name={icon} width={24} height={24} color={{ fill: theme.textColor.primary }} />
      <View style={styles.texts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {title}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {text}
        </TextView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: Spacing.space24V, paddingTop: Spacing.space8V },
  picture: { width: '100%', height: 156 },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H, width: '100%' },
  texts: { flex: 1, gap: 2 },
  buttons: { width: '100%', gap: Spacing.space12V },
});
