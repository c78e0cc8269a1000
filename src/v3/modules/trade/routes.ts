import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { accountScreens } from './account/routes';
import { marketScreens } from './market/routes';

export const TradeScreens = createScreenGroup({
  key: 'TRADE_SCREEN_GROUP_KEY',
  screens: [...marketScreens, ...accountScreens],
});
