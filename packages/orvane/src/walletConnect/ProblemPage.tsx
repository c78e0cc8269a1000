import { NorvelaButton, NorvelaSvg, type NorvelaSvgName, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Layout } from '../navigation/Layout';
import { useWalletConnect } from './useWalletConnect';
import { WalletConnectFooter } from './WalletConnectFooter';

interface ProblemPageProps {
  picture: NorvelaSvgName;
  title: string;
  children: ReactNode;
}

/** Layout of the screens that report a problem between a site and the wallet. */
export function ProblemPage({ picture, title, children }: ProblemPageProps) {
  const { t } = useTranslation();
  const { leave } = useWalletConnect();
  return (
    <Layout
      style={styles.page}
      footer={
        <>
          <NorvelaButton
            testID="confirm-error"
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_wc_confirm_button')}
            onPress={leave}
          />
          <WalletConnectFooter />
        </>
      }
    >
      <NorvelaSvg name={picture} width={140} height={140} />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {title}
      </TextView>
      {children}
    </Layout>
  );
}

const styles = StyleSheet.create({ page: { gap: Spacing.space16V } });
