/** The fields of the store that the domain library reads. */
export interface AccountSlice {
  /** The identity validation that the account has passed, such as "FULL". */
  schema?: string | null;
  data?: {
    /** Empty until the account has been read. */
    username?: string | null;
    country?: string | null;
    currency?: string | null;
    validation_level?: number | null;
    kyc_status?: string | null;
    kyc_id?: string | null;
    schemas?: readonly { schema: string; status: string; kyc_id?: string | null }[] | null;
    has_balance_entries?: boolean | null;
    needs_revalidation_kyc?: boolean | null;
    legacy_kyc?: boolean | null;
  } | null;
}

interface ValidationRecord {
  id?: string | number | null;
  validation_code?: string | null;
  date_created?: string | null;
  date_updated?: string | null;
  process?: { status?: string | null; provider_status?: string | null } | null;
}

export interface ValidationSlice {
  data?: ValidationRecord | null;
  /** Milliseconds since the epoch. 0 if the customer hasn't finished the steps, or did so a while ago. */
  timeOfCompleted?: number | null;
  estimatedTime?: string | null;
  validationSchemas?: { data?: readonly ValidationRecord[] | null } | null;
}

export interface BalanceSlice {
  data?: readonly { amount?: string | number | null }[] | null;
}

export interface DomainState {
  account: AccountSlice;
  validation: ValidationSlice;
  app: { shortValidationFifteenDays?: boolean };
}

export type Translate = (key: string, params?: Record<string, unknown>) => string;

/** What the application's shell provides to the domain library, which may not import the shell. */
export interface DomainHost {
  getState(): DomainState;
  showToast(text: string): void;
  /** The exchange's public site, without a slash at the end. */
  website: string;
}

let connectedHost: DomainHost | undefined;

/** Called once at start-up, before the first screen. */
export function connectDomain(host: DomainHost): void {
  connectedHost = host;
}

export function getDomainHost(): DomainHost {
  if (!connectedHost) throw new Error('connectDomain has not been called yet.');
  return connectedHost;
}
