import { NorvelaButton, NorvelaSvg, type NorvelaSvgName, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Layout } from '../navigation/Layout';
import { walletNavigation } from '../navigation/walletNavigation';

interface ResultPageProps {
  picture: NorvelaSvgName;
  title: string;
  text: string;
  testID: string;
}

/** Layout of the result screens. The only button leads to the wallet's home screen. */
export function ResultPage({ picture, title, text, testID }: ResultPageProps) {
  const { t } = useTranslation();
  return (
    <Layout
      style={styles.page}
      footer={
        <NorvelaButton
          testID={testID}
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('orvane_mobile_go_back')}
          onPress={walletNavigation.goHome}
        />
      }
    >
      <NorvelaSvg name={picture} width={148} height={148} />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM">{text}</TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({ page: { gap: Spacing.space16V } });
