import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text } from 'react-native';
import { DataProvider } from '../core/data';
import { UserProvider } from '../core/user';
import { connectHost, type WalletHost } from '../host';

const Stack = createNativeStackNavigator();

interface Opened {
  params?: object;
  /** Returns the response body for an address, or undefined to make the request fail. */
  answer: (address: string) => unknown;
}

/** Renders a screen of the wallet for the account 0xA. Its retry buttons read "Again". */
export async function openScreen(screen: ComponentType, { params, answer }: Opened): Promise<QueryClient> {
  const cache = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: 0 } } });
  connectHost({
    async send(address) {
      const body = address.endsWith('/v1/accounts') ? [{ address: '0xA' }] : answer(address);
      return { status: body ? 200 : 400, headers: new Headers(), text: JSON.stringify(body) ?? '' };
    },
    storage: { getItem: async () => null } as unknown as WalletHost['storage'],
    settings: { backend: 'https://wallet.test' } as WalletHost['settings'],
    formatAmountWithCode: (amount, code = '') => `${amount} ${code}`,
    LoadError: ({ onRetry }) => <Text onPress={onRetry}>Again</Text>,
    PullToRefresh: () => null,
  });
  await render(
    <QueryClientProvider client={cache}>
      <DataProvider>
        <UserProvider>
          <NavigationContainer>
            <Stack.Navigator>
              <Stack.Screen name="Screen" component={screen} initialParams={params} />
            </Stack.Navigator>
          </NavigationContainer>
        </UserProvider>
      </DataProvider>
    </QueryClientProvider>,
  );
  return cache;
}
