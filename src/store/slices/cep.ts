import { cepConstants } from '../constants/cepConstants';
import { createSliceReducer } from '../slice';

/** The address that the Brazilian postal service has for a postal code. Each part may be empty. */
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

export const cep = createSliceReducer(initialState, ({ resetAndLoad, setWithPayload }) => ({
  ...resetAndLoad({
    request: cepConstants.REQUEST_GET_CEP,
    success: cepConstants.SUCCESS_GET_CEP,
    failure: cepConstants.FAILURE_GET_CEP,
  }),
  // A failure sets `fetched` too, because it is also a result that a postal code is unknown.
  [cepConstants.FAILURE_GET_CEP]: setWithPayload({ isLoading: false, fetched: true }, 'error'),
}));
