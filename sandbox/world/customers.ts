import { type CountryCode, countries } from './countries.ts';
import type { Random } from './random.ts';
import type { Factor, FactorKind } from './secondFactor.ts';

export type KycSchema = {
  schema: 'SHORT' | 'FULL' | 'QUESSA';
  status: 'INI' | 'UNR' | 'OK' | 'DIS';
  kyc_id: string;
};

/** The customer's account in the form in which the main API returns it. */
export interface Account {
  id: number;
  user_id: number;
  username: string;
  client_code: string;
  first_name: string;
  last_name: string;
  birthday: string;
  gender: string;
  nationality: string;
  id_number: string;
  id_number_type: string | null;
  phone: string;
  phone_validated: boolean;
  address: string;
  address_number: string | null;
  address_flat: string | null;
  district: string | null;
  city: string;
  state: string;
  postal_code: string;
  country: CountryCode;
  currency: string;
  reference_currency: string;
  deposit_currency: string;
  validation_level: number;
  kyc_id: string;
  kyc_status: string;
  schemas: KycSchema[];
  needs_revalidation_kyc: boolean;
  legacy_kyc: boolean;
  has_balance_entries: boolean;
  cvu: { id: string; label: string } | null;
  cuit: string | null;
  registered_tax_payer: boolean;
  qz_tag: string;
  uma_handle: string | null;
  mp_email: string | null;
  notify: boolean;
  is_currency_balance_supported: boolean;
  is_otc_account: boolean;
  is_otc_applicant: boolean;
  is_staff: boolean;
  initial_modal_viewed: boolean;
  credit_enabled: boolean;
  reserve_enabled: boolean;
  close_btn: boolean;
  new_home: boolean;
}

export interface Customer {
  uuid: string;
  email: string;
  password: string;
  /** The application's language at the customer's last request. Pushes and e-mails are written in it too. */
  language: string;
  dateJoined: string;
  isEmailConfirmed: boolean;
  isFrozen: boolean;
  /** Whether the customer had passed the identity check before the sandbox started. */
  isValidatedFromStart: boolean;
  /** How a login from a new device is confirmed: by a link or a code from an e-mail. With both, either will do. */
  confirmsDeviceBy: ('link' | 'code')[];
  trustedDevices: Set<string>;
  factors: Factor[];
  account: Account;
}

interface CustomerSeed {
  email: string;
  name: string;
  /** Female if absent. */
  gender?: 'M';
  country?: CountryCode;
  /** Random digits if absent. */
  idNumber?: string;
  factors?: FactorKind[];
  confirmsDeviceBy?: Customer['confirmsDeviceBy'];
  isEmailConfirmed?: boolean;
  isFrozen?: boolean;
  isValidated?: boolean;
}

/** The password of all customers. It needn't be secret, because they exist only in this process. */
export const sharedPassword = 'Zelto1234';

/** The secret of all code generators below, so that any authenticator app can create the codes. */
const generatorSecret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';

/** One customer for each country, one for each kind of login, and some for a feature such as the card. */
export const customerSeeds: CustomerSeed[] = [
  { email: 'argentina@zelto.test', name: 'Ana Suárez' },
  { email: 'brasil@zelto.test', name: 'Bruna Carvalho', country: 'BR' },
  { email: 'colombia@zelto.test', name: 'Camilo Restrepo', gender: 'M', country: 'CO' },
  { email: 'mexico@zelto.test', name: 'Marisol Ortega', country: 'MX', idNumber: 'OEXM900412MDFRXR03' },
  { email: 'espana@zelto.test', name: 'Elena Vidal', country: 'ES', idNumber: '50716105R' },
  { email: 'uruguay@zelto.test', name: 'Uriel Techera', gender: 'M', country: 'UY', idNumber: '46977061' },
  { email: 'sms@zelto.test', name: 'Sofía Méndez', factors: ['sms'] },
  {
    email: 'methods@zelto.test',
    name: 'Martín Oviedo',
    gender: 'M',
    factors: ['app', 'generator', 'push', 'sms'],
  },
  { email: 'link@zelto.test', name: 'Lucía Ferreyra', confirmsDeviceBy: ['link'] },
  { email: 'code@zelto.test', name: 'Carla Domínguez', confirmsDeviceBy: ['code'] },
  {
    email: 'everything@zelto.test',
    name: 'Esteban Quiroga',
    gender: 'M',
    factors: ['generator'],
    confirmsDeviceBy: ['link', 'code'],
  },
  { email: 'unconfirmed@zelto.test', name: 'Ulises Paz', gender: 'M', isEmailConfirmed: false },
  { email: 'frozen@zelto.test', name: 'Federico Luna', gender: 'M', isFrozen: true },
  { email: 'new@zelto.test', name: 'Nora Ibáñez', isValidated: false },
  { email: 'tarjeta@zelto.test', name: 'Tomás Arrieta', gender: 'M' },
  { email: 'cartao@zelto.test', name: 'Caio Ramalho', gender: 'M', country: 'BR' },
  { email: 'trader@zelto.test', name: 'Teresa Roldán' },
  { email: 'defi@zelto.test', name: 'Delfina Robles' },
];

type HomeAddress = Pick<
  Account,
  'address' | 'address_number' | 'district' | 'city' | 'state' | 'postal_code'
>;

const defaultAddress: HomeAddress = {
  address: 'Calle Mayor',
  address_number: '123',
  district: null,
  city: 'Centro',
  state: '',
  postal_code: '1000',
};
/** Addresses that pass the validation of the card service. */
const addressesByCountry: Partial<Record<CountryCode, HomeAddress>> = {
  AR: {
    address: 'Avenida de los Ceibos',
    address_number: '1230',
    district: 'Palermo',
    city: 'Buenos Aires',
    state: 'AR.DF',
    postal_code: '1425',
  },
  BR: {
    address: 'Rua das Acácias',
    address_number: '480',
    district: 'Vila Nova',
    city: 'São Paulo',
    state: 'BR.SP',
    postal_code: '01310100',
  },
};

const smsNumber = '+54 9 11 ••••-1234';

/** The places in the list of devices. */
const factorOrder: Record<FactorKind, number> = { sms: 1, push: 2, generator: 3, app: 4 };

function createFactor(kind: FactorKind, random: Random): Factor {
  const isInteractive = kind === 'sms' || kind === 'push';
  return {
    persistent_id: random.uuid(),
    method: kind,
    name: 'default',
    confirmed: true,
    is_interactive: isInteractive,
    security_level: kind === 'sms' ? 1 : 3,
    speed_level: isInteractive ? 1 : 3,
    deletable: true,
    order: factorOrder[kind],
    ...(kind === 'sms' && { number: smsNumber }),
    ...(!isInteractive && { secret: generatorSecret }),
  };
}

/** Returns the address for payments from other services, which contains the payment handle. */
export const createUmaHandle = (tag: string) => `$${tag}@zelto.example`;

/** Returns the payment handle for a name: "anasuarez" for "Ana Suárez". */
function createTag(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[^a-z]/gi, '')
    .toLowerCase();
}

/** Countries whose customers can be paid by customers of other services. */
export const umaCountries: CountryCode[] = ['AR', 'BR', 'MX'];

/** Returns a Brazilian tax number (CPF) with its two check digits. */
function createCpf(digits: string): string {
  const appendCheckDigit = (prefix: string) => {
    const sum = [...prefix].reduce((total, digit, index) => {
      const weight = prefix.length + 1 - index;
      return total + Number(digit) * weight;
    }, 0);
    const checkDigit = ((sum * 10) % 11) % 10;
    return `${prefix}${checkDigit}`;
  };
  return appendCheckDigit(appendCheckDigit(digits.padEnd(9, '0')));
}

function createAccount(seed: CustomerSeed, id: number, random: Random): Account {
  const country = countries[seed.country ?? 'AR'];
  const [firstName = '', lastName = ''] = seed.name.split(' ');
  const kycId = random.uuid();
  const isValidated = seed.isValidated ?? true;
  const tag = createTag(seed.name);
  const idDigits = random.digits(8);
  const canReceiveUma = isValidated && umaCountries.includes(country.code);
  return {
    id,
    user_id: id,
    username: seed.email,
    client_code: `ZT${1000 + id}`,
    first_name: firstName,
    last_name: lastName,
    birthday: '1990-04-12',
    gender: seed.gender ?? 'F',
    nationality: country.code,
    id_number: seed.idNumber ?? (country.document === 'CPF' ? createCpf(idDigits) : idDigits),
    id_number_type: country.document,
    phone: `${country.phone}${random.digits(8)}`,
    phone_validated: true,
    ...(addressesByCountry[country.code] ?? defaultAddress),
    address_flat: null,
    country: country.code,
    currency: country.fiat,
    reference_currency: country.fiat,
    deposit_currency: country.fiat,
    validation_level: isValidated ? 4 : 1,
    kyc_id: isValidated ? kycId : '',
    kyc_status: isValidated ? 'OK' : 'UNR',
    schemas: isValidated ? [{ schema: 'FULL', status: 'OK', kyc_id: kycId }] : [],
    needs_revalidation_kyc: false,
    legacy_kyc: false,
    has_balance_entries: isValidated,
    cvu: null,
    cuit: null,
    registered_tax_payer: false,
    qz_tag: tag,
    uma_handle: canReceiveUma ? createUmaHandle(tag) : null,
    mp_email: null,
    notify: true,
    is_currency_balance_supported: true,
    is_otc_account: false,
    is_otc_applicant: false,
    is_staff: false,
    initial_modal_viewed: true,
    credit_enabled: false,
    reserve_enabled: false,
    close_btn: false,
    new_home: true,
  };
}

export function createCustomer(seed: CustomerSeed, index: number, random: Random): Customer {
  return {
    uuid: random.uuid(),
    email: seed.email,
    password: sharedPassword,
    language: countries[seed.country ?? 'AR'].language,
    dateJoined: '2021-03-08T14:05:00Z',
    isEmailConfirmed: seed.isEmailConfirmed ?? true,
    isFrozen: seed.isFrozen ?? false,
    isValidatedFromStart: seed.isValidated ?? true,
    confirmsDeviceBy: seed.confirmsDeviceBy ?? [],
    trustedDevices: new Set(),
    factors: (seed.factors ?? []).map((kind) => createFactor(kind, random)),
    account: createAccount(seed, index + 1, random),
  };
}

export class Customers {
  /**
   * All customers, some of them without their past transactions. Only the functions below create those, for the
   * customer that they return: for all customers it takes a second, or ten on a busy machine, in which the
   * sandbox answers no request.
   */
  readonly all: Customer[];
  readonly #withoutHistory: Set<Customer>;
  readonly #createHistory: (friends: Customer[]) => void;

  /**
   * `createHistory` creates the past transactions of two customers, who pay each other. That takes time and
   * most tests use only one customer, so it runs when one of the two is first found.
   */
  constructor(random: Random, createHistory: (friends: Customer[]) => void) {
    this.all = customerSeeds.map((seed, index) => createCustomer(seed, index, random));
    this.#withoutHistory = new Set(this.all);
    this.#createHistory = createHistory;
  }

  find(email: string): Customer | undefined {
    const normalizedEmail = email.trim().toLowerCase();
    return this.findBy((customer) => customer.email === normalizedEmail);
  }

  findByTag(tag: string): Customer | undefined {
    return this.findBy(({ account }) => account.qz_tag === tag);
  }

  findBy(isWanted: (customer: Customer) => boolean): Customer | undefined {
    const customer = this.all.find(isWanted);
    if (customer) this.#ensureHistory(customer);
    return customer;
  }

  #ensureHistory(customer: Customer): void {
    if (!this.#withoutHistory.has(customer)) return;
    const index = this.all.indexOf(customer);
    // Each customer at an even index is friends with the next one.
    const firstIndex = index - (index % 2);
    const friends = this.all.slice(firstIndex, firstIndex + 2);
    // Creating the history finds both customers again, so they are marked first.
    for (const friend of friends) this.#withoutHistory.delete(friend);
    this.#createHistory(friends);
  }
}
