export const DefiOperationsConstants = {
  OPERATIONS_FAILURE: 'OPERATIONS_FAILURE',
  OPERATIONS_REQUEST: 'OPERATIONS_REQUEST',
  /** The same action type as in `opsConstants`: it also clears the money flows' operation in progress. */
  OPERATIONS_RESET: 'OPERATIONS_RESET',
  OPERATIONS_SUCCESS: 'OPERATIONS_SUCCESS',
} as const;
