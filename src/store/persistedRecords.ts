import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import { settings } from '@/settings';
import { cachedReducers } from './cachedReducers';
import type { PersistedRecord } from './persistence';
import type { RootState } from './rootReducer';
import { withoutTypedPassword } from './slices/login';

type EncryptedSlice = 'settings' | (typeof cachedReducers)[number]['reducerName'];

/** Returns the record that stores a whole slice of preferences or server data, encrypted. */
const getEncryptedRecord = (slice: EncryptedSlice): PersistedRecord<RootState> =>
  ({
    slice,
    key: `root:${slice}`,
    storage: secureStorage,
    passphrase: settings.secretKey,
    // The server's texts are large and not secret, so the slice's other record stores them unencrypted.
    ...(slice === 'translates' && { fields: ['isLoading', 'error', 'success', 'updatedAt'] }),
  }) as PersistedRecord<RootState>;

/** Everything that survives a restart. What isn't listed starts from its initial state. */
export const persistedRecords: readonly PersistedRecord<RootState>[] = [
  {
    slice: 'app',
    storage: plainStorage,
    fields: ['appState', 'waitUntil', 'logged', 'walthrough', 'cfRayToken'],
  },
  {
    slice: 'biometry',
    storage: secureStorage,
    fields: [
      'credentials',
      'pin_tries',
      'pin_forgot',
      'method',
      'pinDismiss',
      'bioDismiss',
      'bioCredentials',
      'pin',
      'fromPin',
    ],
    // The PIN's digits aren't stored, because they could decrypt the `credentials` next to them. After a
    // restart only whether a PIN is set matters.
    beforeWrite: (fields) => (fields.pin ? { ...fields, pin: 'set' } : fields),
  },
  { slice: 'keychain', storage: secureStorage, fields: ['generator'] },
  {
    slice: 'login',
    storage: secureStorage,
    fields: ['stored', 'attempt', 'linkCountsUntil', 'username', 'migrateDismiss', 'encrypted'],
    beforeWrite: withoutTypedPassword,
  },
  { slice: 'reminders', storage: plainStorage, fields: ['closeReminderStatus'] },
  { slice: 'zlt', storage: plainStorage, fields: ['initialScreen'] },
  { slice: 'totp', storage: plainStorage, fields: ['generators'] },
  { slice: 'translates', storage: plainStorage, fields: ['data'] },
  {
    slice: 'validation',
    storage: plainStorage,
    fields: ['scan', 'stepsCompleted', 'inheritedSteps', 'timeOfCompleted'],
  },
  { slice: 'balance', storage: plainStorage, fields: ['currencySelected'] },
  { slice: 'bankAccount', storage: secureStorage, fields: ['bankAccountDetails'] },
  getEncryptedRecord('settings'),
  ...cachedReducers.map(({ reducerName }) => getEncryptedRecord(reducerName)),
];
