import { cepConstants } from '../constants/cepConstants';
import { createSliceReducer } from '../slice';

/** What the Brazilian post knows about a postal code; each part may be empty. */
export interface CepAddress {
  cep?: string;
  logradouro?: string;
  complemento?: string;
  bairro?: string;
  localidade?: string;
  uf?: string;
}

interface CepState {
  isLoading: boolean;
  error: unknown;
  data: CepAddress | null;
  fetched: boolean;
}

const initialState: CepState = { isLoading: false, error: null, data: null, fetched: false };

export const cep = createSliceReducer(initialState, ({ loadAfresh, set }) => ({
  ...loadAfresh({
    request: cepConstants.REQUEST_GET_CEP,
    success: cepConstants.SUCCESS_GET_CEP,
    failure: cepConstants.FAILURE_GET_CEP,
  }),
  // "Unknown code" is an answer too.
  [cepConstants.FAILURE_GET_CEP]: set({ isLoading: false, fetched: true }, 'error'),
}));
