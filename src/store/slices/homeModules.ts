import { type AppAction, createSliceReducer } from '../slice';

/** One widget of the home screen. `code` and `size` select it, `config` holds its settings. */
export interface HomeModule {
  code: string;
  size: string;
  config?: Record<string, unknown>;
  name?: string;
}

export interface HomeRow {
  numberOfColumns: number;
  modules: HomeModule[];
}

/** The layout of the home screen, as the server defines it. */
export interface HomeLayout {
  name: string;
  rows: HomeRow[];
}

export type HomeModulesState = HomeLayout;

const HomeActionTypes = { LoadModules: 'loadModules', ClearModules: 'clearModules' } as const;

export const HOME_INITIAL_STATE: HomeLayout = { name: '', rows: [] };

export const loadHomeModules = (layout: HomeLayout): AppAction => ({
  type: HomeActionTypes.LoadModules,
  payload: { ...layout },
});

export const clearHomeModules = (): AppAction => ({ type: HomeActionTypes.ClearModules });

export const homeModules = createSliceReducer(HOME_INITIAL_STATE, () => ({
  [HomeActionTypes.LoadModules]: (_state, layout: HomeLayout) => ({ ...layout }),
  [HomeActionTypes.ClearModules]: () => HOME_INITIAL_STATE,
}));
