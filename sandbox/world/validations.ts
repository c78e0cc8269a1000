import { localize } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import type { Customer, KycSchema } from './customers.ts';
import { createCustomerState, createWorldState } from './state.ts';
import type { World } from './world.ts';

export type Provider = 'KYC' | 'VERIFF' | 'METAMAP';

/**
 * Settings for a customer's next identity checks. By default, `web` and `provider` depend on the customer's
 * country, and the outcome is OK.
 */
export interface ValidationPlan {
  /** Whether all steps happen on the web page instead of in the application. */
  web?: boolean;
  /** Who checks the document and the face. */
  provider?: Provider;
  /** How the review ends. */
  outcome?: 'OK' | 'DIS';
}

export const validationPlan = createCustomerState((): ValidationPlan => ({}));

const usualProviders: Record<CountryCode, Provider> = {
  AR: 'KYC',
  BR: 'METAMAP',
  CO: 'VERIFF',
  MX: 'KYC',
  ES: 'KYC',
  UY: 'VERIFF',
};

/**
 * Whether the identity check runs on the web page. By default only in Spain, because the application has no
 * steps of its own for that country.
 */
export const runsOnWeb = (customer: Customer, world: World): boolean =>
  validationPlan(customer, world).web ?? customer.account.country === 'ES';

export interface Validation {
  id: string;
  /** Gives the web page and outside providers access to the identity check without a session. */
  token: string;
  customer: Customer;
  schema: KycSchema['schema'];
  code: string;
  created: string;
  updated: string;
  /** WTG: waits for answers. PRV: with an outside provider. PRO: in review. OK: passed. DIS: failed. */
  status: 'WTG' | 'PRV' | 'PRO' | 'OK' | 'DIS';
  provider?: Provider;
  phoneValidated: boolean;
  sentCode?: { code: string; until: number };
  /** By the field names that the application sends. */
  answers: Record<string, unknown>;
  /** The keys under which the photos can be fetched. */
  photos: Record<string, string>;
}

/** All identity checks by id. Customers who are validated from the start have one that has passed. */
const validations = createWorldState((world) => {
  const known = world.customers.all.flatMap((customer) =>
    customer.account.schemas.map(({ schema, kyc_id: id }): [string, Validation] => {
      const moment = customer.dateJoined;
      const code = codeOf(schema, customer.account.country);
      const past = { created: moment, updated: moment, status: 'OK' as const, phoneValidated: true };
      return [id, { id, token: '', customer, schema, code, ...past, answers: {}, photos: {} }];
    }),
  );
  return new Map<string, Validation>(known);
});

export const photoFiles = createWorldState(() => new Map<string, { type: string; content: Buffer }>());

function findValidation(id: string, world: World): Validation {
  const found = validations(world).get(id);
  if (!found) throw new Refusal(404, 'Not found.');
  return found;
}

export const lastValidation = (customer: Customer, world: World): Validation | undefined =>
  [...validations(world).values()].findLast((one) => one.customer === customer);

/**
 * Returns an identity check. Throws if the token is wrong. For the web page and outside providers, which have
 * no session of the customer.
 */
export function findValidationByToken(id: string, token: string, world: World): Validation {
  const found = findValidation(id, world);
  if (found.token !== token) throw new Refusal(403, 'Access denied.');
  return found;
}

/** Returns an identity check of this customer. Refuses those of other customers. */
export function ownValidation(id: string, customer: Customer, world: World): Validation {
  const found = findValidation(id, world);
  if (found.customer !== customer) throw new Refusal(403, 'You are not the owner of the validation');
  return found;
}

const codes: Record<CountryCode, string> = {
  AR: 'AR_PERSONAL_V2',
  BR: 'BR_PERSONAL_V2',
  CO: 'CO_PERSONAL',
  MX: 'MX_PERSONAL_V2',
  ES: 'ES_PERSONAL',
  UY: 'UY_PERSONAL',
};

function codeOf(schema: KycSchema['schema'], country: CountryCode): string {
  if (schema === 'QUESSA') return `${country}_QUESSA`;
  return schema === 'SHORT' ? 'BR_PERSONAL_SHORT_V2' : codes[country];
}

const statusOf = (schema: KycSchema['schema'], { account }: Customer) =>
  account.schemas.findLast((entry) => entry.schema === schema)?.status;

function mayStart(schema: KycSchema['schema'], customer: Customer): boolean {
  const { country, is_otc_applicant, is_otc_account } = customer.account;
  if (schema === 'QUESSA') return is_otc_applicant && !is_otc_account && statusOf('FULL', customer) === 'OK';
  if (schema === 'SHORT') return country === 'BR';
  return country !== 'BR' || statusOf('SHORT', customer) === 'OK';
}

/**
 * Returns the identity check that waits for answers, else starts a new one. Refuses the request if there is
 * nothing to validate.
 */
export function startValidation(schema: KycSchema['schema'], customer: Customer, world: World): Validation {
  const { account } = customer;
  const code = codeOf(schema, account.country);
  const before = [...validations(world).values()].filter((one) => one.customer === customer);
  const last = before.findLast((one) => one.code === code);
  if (last?.status === 'WTG') return last;
  const isSettled = last ? last.status !== 'DIS' : statusOf(schema, customer) === 'OK';
  if ((isSettled && !account.needs_revalidation_kyc) || !mayStart(schema, customer))
    throw new Refusal(400, 'Cant start a new validation.');

  const now = world.clock.iso();
  const started: Validation = {
    id: world.random.uuid(),
    token: world.random.hex(40),
    customer,
    schema,
    code,
    created: now,
    updated: now,
    status: 'WTG',
    phoneValidated: before.some(({ phoneValidated }) => phoneValidated),
    // Answers from earlier identity checks are kept, so that no question is asked twice.
    answers: Object.assign({}, ...before.map(({ answers }) => answers)),
    photos: {},
  };
  validations(world).set(started.id, started);
  account.schemas = [...account.schemas, { schema, status: 'INI', kyc_id: started.id }];
  if (schema !== 'QUESSA') account.kyc_id = started.id;
  return started;
}

export const chooseProvider = (validation: Validation, world: World): Provider => {
  const { customer } = validation;
  validation.provider ??=
    validationPlan(customer, world).provider ?? usualProviders[customer.account.country];
  return validation.provider;
};

export function describeValidation(validation: Validation, origin: string, providerUrl = '') {
  const { answers, photos, provider } = validation;
  return {
    id: validation.id,
    validation_code: validation.code,
    date_created: validation.created,
    date_updated: validation.updated,
    process: {
      status: validation.status,
      provider_status: validation.status === 'PRV' ? 'PRO' : null,
      provider_name: provider ?? null,
      provider_url: provider && provider !== 'KYC' ? providerUrl : null,
    },
    phone_validated: validation.phoneValidated,
    country: validation.customer.account.country,
    ...answers,
    ...Object.fromEntries(Object.entries(photos).map(([name, key]) => [name, `${origin}/kyc/photos/${key}`])),
  };
}

const REVIEW_TIME = milliseconds({ minutes: 1 });

/** Starts the review. Its outcome is sent to the customer by push. */
export function review(validation: Validation, world: World, status: 'PRO' | 'PRV' = 'PRO'): void {
  if (validation.status !== 'WTG') throw new Refusal(400, 'The validation is being reviewed already.');
  validation.status = status;
  validation.updated = world.clock.iso();
  setSchemaStatus(validation, 'UNR');
  world.scheduler.after(REVIEW_TIME, () => conclude(validation, world));
}

function setSchemaStatus({ id, customer: { account } }: Validation, status: KycSchema['status']): void {
  account.schemas = account.schemas.map((entry) => (entry.kyc_id === id ? { ...entry, status } : entry));
}

/** Converts "14/03/1990" to "1990-03-14", as the account stores it. */
const isoDate = (date: unknown) => String(date).split('/').reverse().join('-');

function conclude(validation: Validation, world: World): void {
  const { customer, answers, schema } = validation;
  const { account, email } = customer;
  const outcome = validationPlan(customer, world).outcome ?? 'OK';
  validation.status = outcome;
  validation.updated = world.clock.iso();
  setSchemaStatus(validation, outcome);
  if (outcome === 'DIS') {
    if (account.kyc_id === validation.id) account.kyc_status = 'DIS';
    world.outbox.deliver({ channel: 'push', to: email, title: 'We could not verify your identity' });
    return;
  }
  if (schema === 'QUESSA') account.is_otc_account = true;
  else {
    const { birthday, ...known } = answers;
    const kept = Object.entries(known).filter(([name]) => name in account);
    Object.assign(account, Object.fromEntries(kept), {
      ...(birthday !== undefined && { birthday: isoDate(birthday) }),
      phone_validated: true,
      validation_level: 4,
      kyc_status: 'OK',
      needs_revalidation_kyc: false,
    });
  }
  world.outbox.deliver({ channel: 'push', to: email, title: 'Your account is ready' });
}

const validateFirst = {
  es: 'Primero tenés que validar tu identidad.',
  pt: 'Primeiro você precisa validar sua identidade.',
  en: 'You have to validate your identity first.',
};

/** Refuses to move money for customers whose identity isn't validated. */
export function mustBeValidated({ account }: Customer, language: string): void {
  if (account.validation_level < 4) throw new Refusal(403, localize(language, validateFirst));
}
