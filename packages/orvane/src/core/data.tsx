import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { host } from '../host';

const SPAM_TOKENS_KEY = 'spamTokens';

/** The fees that a customer sets by hand: the limit in units of gas, the others in wei per unit. */
export interface CustomGasFees {
  customGasLimit: string;
  customMaxFee: string;
  customMaxPriorityFee: string;
}

/** State that several screens share. Loaded lists aren't part of it, since they are in the query cache. */
interface DataContext {
  customGasFees: CustomGasFees | null;
  setCustomGasFees(fees: CustomGasFees | null): void;
  /** Whether transactions can use `customGasFees` in place of a priority. */
  useCustomGasFees: boolean;
  setUseCustomGasFees(isUsed: boolean): void;
  /** Whether the total balance is shown. The amounts of single tokens always are. */
  showBalance: boolean;
  setShowBalance(isShown: boolean): void;
  /** The symbols of the tokens that the customer has hidden. */
  spamTokens: readonly string[];
  /** Also stores the symbols on the device. */
  setSpamTokens(symbols: readonly string[]): void;
}

const Context = createContext<DataContext | null>(null);

export function useDataContext(): DataContext {
  const data = use(Context);
  if (!data) throw new Error('Only screens of the wallet share its data.');
  return data;
}

async function readSpamTokens(): Promise<string[]> {
  const stored: unknown = JSON.parse((await host.storage.getItem(SPAM_TOKENS_KEY)) ?? '[]');
  return Array.isArray(stored) ? stored.map(String) : [];
}

export function DataProvider({ children }: { children: ReactNode }) {
  const [customGasFees, setCustomGasFees] = useState<CustomGasFees | null>(null);
  const [useCustomGasFees, setUseCustomGasFees] = useState(false);
  const [showBalance, setShowBalance] = useState(true);
  const [spamTokens, setSpamTokens] = useState<readonly string[]>([]);

  useEffect(() => {
    // If the symbols can't be read, no token is hidden.
    readSpamTokens().then(setSpamTokens, () => undefined);
  }, []);

  const saveSpamTokens = (symbols: readonly string[]) => {
    setSpamTokens(symbols);
    // If the symbols can't be stored, the tokens stay hidden until the wallet is closed.
    host.storage.setItem(SPAM_TOKENS_KEY, JSON.stringify(symbols)).catch(() => undefined);
  };

  return (
    <Context
      value={{
        customGasFees,
        setCustomGasFees,
        useCustomGasFees,
        setUseCustomGasFees,
        showBalance,
        setShowBalance,
        spamTokens,
        setSpamTokens: saveSpamTokens,
      }}
    >
      {children}
    </Context>
  );
}
