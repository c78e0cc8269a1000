import { everyWidget } from '../../../sandbox/services/vorrel/home.ts';
import type { Screen } from '../screen.ts';

const home = { route: 'BottomTabNavigator', params: { screen: 'Dashboard' }, proof: 'Total balance' };

export const screens: Screen[] = [
  { ...home, customer: 'brasil', name: 'home', widgets: 'usual' },
  ...['argentina', 'cartao', 'defi', 'tarjeta', 'trader'].map(
    (customer): Screen => ({ ...home, customer, name: 'home with every widget', widgets: everyWidget }),
  ),
];
