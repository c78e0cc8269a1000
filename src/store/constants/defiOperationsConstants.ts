export const DefiOperationsConstants = {
  OPERATIONS_FAILURE: 'OPERATIONS_FAILURE',
  OPERATIONS_REQUEST: 'OPERATIONS_REQUEST',
  /** Empties the operation in progress of the money flows too. */
  OPERATIONS_RESET: 'OPERATIONS_RESET',
  OPERATIONS_SUCCESS: 'OPERATIONS_SUCCESS',
} as const;
