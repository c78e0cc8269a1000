import { NavigationContainer, NavigationIndependentTree, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { NorvelaButton } from '@zelto/norvela';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationRef } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { AmountPage } from './AmountPage';
import { BankPage } from './BankPage';
import { ButtonsPage } from './ButtonsPage';
import { DocumentPage, FacePage, FilmPage, ScannerPage } from './CapturePages';
import { CodesPage } from './CodesPage';
import { ConfirmPage } from './ConfirmPage';
import { CurrenciesPage } from './CurrenciesPage';
import { FlowPage } from './FlowPage';
import { InputsPage, SelectionPage } from './FormPages';
import { CoinsPage, IdentityPage, MailPage } from './IdentityPages';
import { NoticesPage } from './NoticesPage';
import { CompletedPage, CongratsPage, DepositPage, ResultsPage, SendPage, TicketPage } from './ResultPages';

userFormatSettings('AR');

const pages: Record<string, ComponentType> = {
  Amount: AmountPage,
  Confirm: ConfirmPage,
  Buttons: ButtonsPage,
  Notices: NoticesPage,
  Flow: FlowPage,
  Results: ResultsPage,
  Send: SendPage,
  Deposit: DepositPage,
  Completed: CompletedPage,
  Ticket: TicketPage,
  Congrats: CongratsPage,
  Inputs: InputsPage,
  Selection: SelectionPage,
  Bank: BankPage,
  Coins: CoinsPage,
  Currencies: CurrenciesPage,
  Codes: CodesPage,
  Identity: IdentityPage,
  Mail: MailPage,
  Document: DocumentPage,
  Scanner: ScannerPage,
  Face: FacePage,
  Film: FilmPage,
};

const Stack = createNativeStackNavigator();

/** Shows the components of the application in their states. */
export function KitGallery() {
  return (
    <NavigationIndependentTree>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false, animation: 'none' }}>
          <Stack.Screen name="Contents" component={Contents} />
          {Object.entries(pages).map(([name, page]) => (
            <Stack.Screen key={name} name={name} component={page} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}

function Contents() {
  const navigation = useNavigation();
  return (
    <Layout showBack={false} title="Screen kit">
      <View style={styles.list}>
        {Object.keys(pages).map((name) => (
          <NorvelaButton
            key={name}
            buttonType="SECONDARY"
            text={name}
            testID={`page-${name}`}
            onPress={() => navigation.navigate(name as never)}
          />
        ))}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({ list: { width: '100%', gap: 12 } });
