import { operations } from './transactions';

export interface HomeAction {
  action: string;
  enabled: boolean;
  iconName: string;
}

const enabled = (action: string, iconName: string): HomeAction => ({ action, enabled: true, iconName });
const buy = enabled(operations.BUY, 'BuyChevron');
const deposit = enabled(operations.DEPOSIT, 'Deposit');
const receive = enabled(operations.RECEIVE, 'ArrowDown');
const swap = enabled(operations.SWAP, 'SwapVert');

/** Actions of the home screen if the server's configuration has none. */
export const ACTIONS_DEFAULT = {
  /** The row of buttons. */
  modules: [deposit, buy, swap, receive],
  /** Sections of the bottom sheet with all actions. The titles are translation keys. */
  modal: [
    {
      title: 'dashboard_modal_crypto',
      modules: [
        buy,
        enabled(operations.SELL, 'SellChevron'),
        receive,
        enabled(operations.SEND, 'ArrowRight'),
        swap,
        enabled(operations.TAG, 'PersonPin'),
        { action: operations.UMA, enabled: false, iconName: 'UMA' },
      ],
    },
    {
      title: 'dashboard_modal_local',
      modules: [enabled(operations.WITHDRAW, 'WithDrawal'), deposit],
    },
  ],
};
