import { NorvelaButton } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout } from '../Layout';
import { BankPage, BankSheetsPage } from './secondBankPages';
import { DocumentPage, FacePage, FilmPage, ScannerPage } from './secondCapturePages';
import { InputsPage, SelectionPage } from './secondFormPages';
import { CoinsPage, IdentityPage, MailPage } from './secondOtherPages';

export interface GalleryPageProps {
  onBack: () => void;
}

const pages: Record<string, ComponentType<GalleryPageProps>> = {
  Inputs: InputsPage,
  Selection: SelectionPage,
  Bank: BankPage,
  Sheets: BankSheetsPage,
  Coins: CoinsPage,
  Identity: IdentityPage,
  Mail: MailPage,
  Document: DocumentPage,
  Scanner: ScannerPage,
  Face: FacePage,
  Film: FilmPage,
};

/** Forms, selectors, bank panels, cameras and coins of the kit in their states, for the eye. */
export function KitGallerySecond() {
  const [name, setName] = useState('');
  const Page = pages[name];
  if (Page) return <Page onBack={() => setName('')} />;
  return (
    <Layout title="Screen kit: forms, bank, camera">
      <View style={styles.list}>
        {Object.keys(pages).map((page) => (
          <NorvelaButton
            key={page}
            buttonType="SECONDARY"
            text={page}
            testID={`page-${page}`}
            onPress={() => setName(page)}
          />
        ))}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({ list: { width: '100%', gap: 12 } });
