import { configureStore, type ThunkAction, type ThunkDispatch } from '@reduxjs/toolkit';
import { secureStorage } from '@/platform/secureStorage';
import { batchedNotifications } from './batchedNotifications';
import { persistedRecords } from './persistedRecords';
import { persistStore, withRestoredState } from './persistence';
import { type RootState, rootReducer } from './rootReducer';
import { appInitializedMiddleware } from './sessionStart';
import type { AppAction } from './slice';

export type AppDispatch = ThunkDispatch<RootState, undefined, AppAction>;
export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, AppAction>;

export function createAppStore() {
  return configureStore({
    reducer: withRestoredState<RootState, AppAction>(rootReducer),
    // The development checks traverse the whole state at each action, which is too slow with 64 slices.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({
        serializableCheck: false,
        immutableCheck: false,
        actionCreatorCheck: false,
      }).concat(appInitializedMiddleware),
    enhancers: (getDefaultEnhancers) =>
      getDefaultEnhancers({ autoBatch: false }).concat(batchedNotifications),
    devTools: false,
  });
}

type AppStore = Omit<ReturnType<typeof createAppStore>, 'dispatch'> & { dispatch: AppDispatch };

/** The one store of the application; code outside screens uses it directly. */
export const store: AppStore = createAppStore();

/** `restored` resolves once the stored state is back in the store. */
export const persistor = persistStore<RootState>(store, persistedRecords);

// Earlier versions stored the unsent answers of the identity check.
secureStorage.removeItem('persist:validation:typed').catch(() => undefined);
