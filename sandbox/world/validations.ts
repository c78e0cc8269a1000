import { localize } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import { milliseconds } from './clock.ts';
import type { CountryCode } from './countries.ts';
import { type Account, type Customer, createUmaHandle, type KycSchema, umaCountries } from './customers.ts';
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

export const getValidationPlan = createCustomerState((): ValidationPlan => ({}));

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
  getValidationPlan(customer, world).web ?? customer.account.country === 'ES';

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
  isPhoneValidated: boolean;
  sentCode?: { code: string; until: number };
  /** By the field names that the application sends. */
  answers: Record<string, unknown>;
  /** The keys under which the photos can be fetched. */
  photos: Record<string, string>;
}

/** All identity checks by id. Customers who are validated from the start have one that has passed. */
const getValidations = createWorldState((world) => {
  const pastValidations = world.customers.all.flatMap((customer) =>
    customer.account.schemas.map(
      ({ schema, kyc_id }): Validation => ({
        id: kyc_id,
        token: '',
        customer,
        schema,
        code: getValidationCode(schema, customer.account.country),
        created: customer.dateJoined,
        updated: customer.dateJoined,
        status: 'OK',
        isPhoneValidated: true,
        answers: {},
        photos: {},
      }),
    ),
  );
  return new Map(pastValidations.map((validation) => [validation.id, validation]));
});

export const getPhotoFiles = createWorldState(() => new Map<string, { type: string; content: Buffer }>());

function findValidation(id: string, world: World): Validation {
  const validation = getValidations(world).get(id);
  if (!validation) throw new Refusal(404, 'Not found.');
  return validation;
}

/** Returns the identity checks of a customer, oldest first. */
const getValidationsOf = (customer: Customer, world: World): Validation[] =>
  [...getValidations(world).values()].filter((validation) => validation.customer === customer);

export const getLastValidation = (customer: Customer, world: World): Validation | undefined =>
  getValidationsOf(customer, world).at(-1);

/**
 * Returns an identity check. Throws if the token is wrong. For the web page and outside providers, which have
 * no session of the customer.
 */
export function findValidationByToken(id: string, token: string, world: World): Validation {
  const validation = findValidation(id, world);
  if (validation.token !== token) throw new Refusal(403, 'Access denied.');
  return validation;
}

/** Returns an identity check of this customer. Refuses those of other customers. */
export function findOwnValidation(id: string, customer: Customer, world: World): Validation {
  const validation = findValidation(id, world);
  if (validation.customer !== customer) throw new Refusal(403, 'You are not the owner of the validation');
  return validation;
}

const fullValidationCodes: Record<CountryCode, string> = {
  AR: 'AR_PERSONAL_V2',
  BR: 'BR_PERSONAL_V2',
  CO: 'CO_PERSONAL',
  MX: 'MX_PERSONAL_V2',
  ES: 'ES_PERSONAL',
  UY: 'UY_PERSONAL',
};

function getValidationCode(schema: KycSchema['schema'], country: CountryCode): string {
  if (schema === 'QUESSA') return `${country}_QUESSA`;
  return schema === 'SHORT' ? 'BR_PERSONAL_SHORT_V2' : fullValidationCodes[country];
}

/** Returns the status of the customer's last identity check by a schema. */
const getSchemaStatus = (schema: KycSchema['schema'], { account }: Customer) =>
  account.schemas.findLast((entry) => entry.schema === schema)?.status;

/** Whether a customer may begin an identity check. In Brazil, the short one comes before the full one. */
function canStart(schema: KycSchema['schema'], customer: Customer): boolean {
  const { country, is_otc_applicant, is_otc_account } = customer.account;
  if (schema === 'QUESSA')
    return is_otc_applicant && !is_otc_account && getSchemaStatus('FULL', customer) === 'OK';
  if (schema === 'SHORT') return country === 'BR';
  return country !== 'BR' || getSchemaStatus('SHORT', customer) === 'OK';
}

/**
 * Returns the identity check that waits for answers, else starts a new one. Refuses the request if there is
 * nothing to validate.
 */
export function startValidation(schema: KycSchema['schema'], customer: Customer, world: World): Validation {
  const { account } = customer;
  const code = getValidationCode(schema, account.country);
  const earlierValidations = getValidationsOf(customer, world);
  const lastOfKind = earlierValidations.findLast((validation) => validation.code === code);
  if (lastOfKind?.status === 'WTG') return lastOfKind;
  const isPassedOrInReview = lastOfKind
    ? lastOfKind.status !== 'DIS'
    : getSchemaStatus(schema, customer) === 'OK';
  const isNeeded = !isPassedOrInReview || account.needs_revalidation_kyc;
  if (!isNeeded || !canStart(schema, customer)) throw new Refusal(400, 'Cant start a new validation.');

  const now = world.clock.iso();
  const validation: Validation = {
    id: world.random.uuid(),
    token: world.random.hex(40),
    customer,
    schema,
    code,
    created: now,
    updated: now,
    status: 'WTG',
    isPhoneValidated: earlierValidations.some(({ isPhoneValidated }) => isPhoneValidated),
    // Answers from earlier identity checks are kept, so that no question is asked twice.
    answers: Object.assign({}, ...earlierValidations.map(({ answers }) => answers)),
    photos: {},
  };
  getValidations(world).set(validation.id, validation);
  account.schemas = [...account.schemas, { schema, status: 'INI', kyc_id: validation.id }];
  if (schema !== 'QUESSA') account.kyc_id = validation.id;
  return validation;
}

/** Returns who checks the document and the face. The provider of an identity check never changes. */
export function chooseProvider(validation: Validation, world: World): Provider {
  const { customer } = validation;
  const plannedProvider = getValidationPlan(customer, world).provider;
  validation.provider ??= plannedProvider ?? usualProviders[customer.account.country];
  return validation.provider;
}

export function describeValidation(validation: Validation, origin: string, providerUrl = '') {
  const { answers, photos, provider } = validation;
  const hasOutsideProvider = provider !== undefined && provider !== 'KYC';
  const photoUrls = Object.entries(photos).map(([name, key]) => [name, `${origin}/kyc/photos/${key}`]);
  return {
    id: validation.id,
    validation_code: validation.code,
    date_created: validation.created,
    date_updated: validation.updated,
    process: {
      status: validation.status,
      provider_status: validation.status === 'PRV' ? 'PRO' : null,
      provider_name: provider ?? null,
      provider_url: hasOutsideProvider ? providerUrl : null,
    },
    phone_validated: validation.isPhoneValidated,
    country: validation.customer.account.country,
    ...answers,
    ...Object.fromEntries(photoUrls),
  };
}

const REVIEW_TIME_MS = milliseconds({ minutes: 1 });

/** Starts the review. Its outcome is sent to the customer by push. */
export function startReview(validation: Validation, world: World, status: 'PRO' | 'PRV' = 'PRO'): void {
  if (validation.status !== 'WTG') throw new Refusal(400, 'The validation is being reviewed already.');
  validation.status = status;
  validation.updated = world.clock.iso();
  setSchemaStatus(validation, 'UNR');
  world.scheduler.after(REVIEW_TIME_MS, () => endReview(validation, world));
}

function setSchemaStatus({ id, customer: { account } }: Validation, status: KycSchema['status']): void {
  account.schemas = account.schemas.map((entry) => (entry.kyc_id === id ? { ...entry, status } : entry));
}

/** Converts "14/03/1990" to "1990-03-14", as the account stores it. */
const toIsoDate = (date: unknown) => String(date).split('/').reverse().join('-');

/** Applies the planned outcome to the customer's account and informs the customer. */
function endReview(validation: Validation, world: World): void {
  const { customer, answers, schema } = validation;
  const { account, email } = customer;
  const outcome = getValidationPlan(customer, world).outcome ?? 'OK';
  validation.status = outcome;
  validation.updated = world.clock.iso();
  setSchemaStatus(validation, outcome);
  if (outcome === 'DIS') {
    if (account.kyc_id === validation.id) account.kyc_status = 'DIS';
    world.outbox.deliver({ channel: 'push', to: email, title: 'We could not verify your identity' });
    return;
  }
  if (schema === 'QUESSA') account.is_otc_account = true;
  else markAsValidated(account, answers);
  world.outbox.deliver({ channel: 'push', to: email, title: 'Your account is ready' });
}

/** Copies the answers that the account has fields for, and lets the customer move money. */
function markAsValidated(account: Account, { birthday, ...answers }: Record<string, unknown>): void {
  const accountFields = Object.entries(answers).filter(([name]) => name in account);
  Object.assign(account, Object.fromEntries(accountFields), {
    ...(birthday !== undefined && { birthday: toIsoDate(birthday) }),
    phone_validated: true,
    validation_level: 4,
    kyc_status: 'OK',
    needs_revalidation_kyc: false,
  });
  if (umaCountries.includes(account.country)) account.uma_handle = createUmaHandle(account.qz_tag);
}

const notValidatedTexts = {
  es: 'Primero tenés que validar tu identidad.',
  pt: 'Primeiro você precisa validar sua identidade.',
  en: 'You have to validate your identity first.',
};

/** Refuses to move money for customers whose identity isn't validated. */
export function checkIsValidated({ account }: Customer, language: string): void {
  if (account.validation_level < 4) throw new Refusal(403, localize(language, notValidatedTexts));
}
