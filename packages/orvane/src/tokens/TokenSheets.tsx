import { useState } from 'react';
import type { WalletToken } from '../core/balances';
import { type ReceiveSheet, ReceiveSheets } from '../deposit/ReceiveSheets';
import { SpamInfoBottomsheet } from './SpamInfoBottomsheet';
import { TokenInfoBottomsheet } from './TokenInfoBottomsheet';

/** Manages the bottom sheet of the token that was pressed last, and the sheets that open from it. */
export function useTokenSheets() {
  const [token, setToken] = useState<WalletToken>();
  const [sheet, setSheet] = useState<'token' | 'spam' | ReceiveSheet>();
  const close = () => setSheet(undefined);
  return {
    openToken: (pressedToken: WalletToken) => {
      setToken(pressedToken);
      setSheet('token');
    },
    sheets: token && (
      <>
        <TokenInfoBottomsheet
          isOpen={sheet === 'token'}
          onClose={close}
          token={token}
          onOpenSpamBottomsheet={() => setSheet('spam')}
          onOpenReceiveBottomsheet={() => setSheet('ways')}
        />
        <SpamInfoBottomsheet isOpen={sheet === 'spam'} onClose={close} />
        <ReceiveSheets open={sheet === 'ways' || sheet === 'code' ? sheet : undefined} onChange={setSheet} />
      </>
    ),
  };
}
