import { type AppAction, createSliceReducer } from '../slice';

interface TermsLinks {
  privacy: string;
  terms: string;
}

/** The partner's offer of a US-dollar account. */
export interface BankAccountUsdInfo {
  bankFee: { openingCost: string; openingCostFiat: string };
  /** The currencies in which the opening fee can be paid. */
  availableCurrencies: string[];
  onboardinModal: {
    checkList: { title: string; description: string }[];
    headerImg: string;
    title: string;
  };
  openingTimeoutMs: number;
  termsAndCond: {
    checkboxDescription: string;
    description: string;
    subtitle: string;
    title: string;
    id: string;
    termsAndCondLink?: { bridge: TermsLinks; zelto: TermsLinks };
  };
  limits: { currency: string; fiatCurrency: string; monthlyLimits: number; remainingLimits: number };
  sessionKey: string;
}

/** The customer's opened US-dollar account. */
export interface BankAccountUsdDetails {
  status: string;
  payroll: {
    account: {
      address: string;
      number: string;
      owner: string;
      routing: string;
      benefeciary: string;
      name: string;
      accountType: string;
    };
    enabled: boolean;
    status: string;
  };
}

interface BankAccountState {
  bankAccountUsdInfo: BankAccountUsdInfo;
  bankAccountDetails?: BankAccountUsdDetails;
}

const initialState: BankAccountState = {
  bankAccountUsdInfo: {
    bankFee: { openingCost: '', openingCostFiat: '' },
    availableCurrencies: [],
    onboardinModal: { checkList: [], headerImg: '', title: '' },
    openingTimeoutMs: 0,
    termsAndCond: {
      checkboxDescription: '',
      description: '',
      subtitle: '',
      title: '',
      id: '',
      termsAndCondLink: undefined,
    },
    limits: { currency: '', fiatCurrency: '', monthlyLimits: 0, remainingLimits: 0 },
    sessionKey: '',
  },
  bankAccountDetails: undefined,
};

const BankAccountActionTypes = {
  SetBankAccountUsdInfo: 'SET_BANK_ACCOUNT_USD_INFO',
  SetBankAccountDetails: 'SET_BANK_ACCOUNT_DETAILS',
  ResetBankAccountDetails: 'RESET_BANK_ACCOUNT_DETAILS',
} as const;

export const setBankAccountUsdInfo = (info: BankAccountUsdInfo): AppAction => ({
  type: BankAccountActionTypes.SetBankAccountUsdInfo,
  payload: { ...info },
});

export const setBankAccountDetails = (details: BankAccountUsdDetails): AppAction => ({
  type: BankAccountActionTypes.SetBankAccountDetails,
  payload: { ...details },
});

export const resetBankAccountDetails = (): AppAction => ({
  type: BankAccountActionTypes.ResetBankAccountDetails,
});

export const bankAccount = createSliceReducer(initialState, ({ set }) => ({
  [BankAccountActionTypes.SetBankAccountUsdInfo]: (state, info: BankAccountUsdInfo) => ({
    ...state,
    bankAccountUsdInfo: { ...info },
  }),
  [BankAccountActionTypes.SetBankAccountDetails]: (state, details: BankAccountUsdDetails) => ({
    ...state,
    bankAccountDetails: { ...details },
  }),
  [BankAccountActionTypes.ResetBankAccountDetails]: set({ bankAccountDetails: undefined }),
}));
