interface PhoneCountry {
  code: string;
  /** As the country list shows it. */
  name: string;
  callingCode: string;
  /** Fewest and most digits after the calling code. */
  digits: readonly [number, number];
}

const row = (code: string, name: string, callingCode: string, min: number, max = min): PhoneCountry => ({
  code,
  name,
  callingCode,
  digits: [min, max],
});

/** Where the exchange's customers have their phones: the Americas, Europe, and a few places more. */
export const phoneCountries: readonly PhoneCountry[] = [
  row('DE', 'Alemania', '+49', 10, 11),
  row('AD', 'Andorra', '+376', 6),
  row('AR', 'Argentina', '+54', 10, 11),
  row('AU', 'Australia', '+61', 9),
  row('AT', 'Austria', '+43', 10, 13),
  row('BE', 'Bélgica', '+32', 9),
  row('BO', 'Bolivia', '+591', 8),
  row('BR', 'Brasil', '+55', 10, 11),
  row('CA', 'Canadá', '+1', 10),
  row('CL', 'Chile', '+56', 9),
  row('CN', 'China', '+86', 11),
  row('CO', 'Colombia', '+57', 10),
  row('CR', 'Costa Rica', '+506', 8),
  row('CU', 'Cuba', '+53', 8),
  row('DK', 'Dinamarca', '+45', 8),
  row('EC', 'Ecuador', '+593', 9),
  row('SV', 'El Salvador', '+503', 8),
  row('ES', 'España', '+34', 9),
  row('US', 'Estados Unidos', '+1', 10),
  row('FR', 'Francia', '+33', 9),
  row('GT', 'Guatemala', '+502', 8),
  row('HN', 'Honduras', '+504', 8),
  row('IE', 'Irlanda', '+353', 9),
  row('IL', 'Israel', '+972', 9),
  row('IT', 'Italia', '+39', 9, 10),
  row('JP', 'Japón', '+81', 10),
  row('MX', 'México', '+52', 10),
  row('NI', 'Nicaragua', '+505', 8),
  row('NO', 'Noruega', '+47', 8),
  row('NL', 'Países Bajos', '+31', 9),
  row('PA', 'Panamá', '+507', 8),
  row('PY', 'Paraguay', '+595', 9),
  row('PE', 'Perú', '+51', 9),
  row('PL', 'Polonia', '+48', 9),
  row('PT', 'Portugal', '+351', 9),
  row('PR', 'Puerto Rico', '+1', 10),
  row('GB', 'Reino Unido', '+44', 10),
  row('DO', 'República Dominicana', '+1', 10),
  row('SE', 'Suecia', '+46', 7, 9),
  row('CH', 'Suiza', '+41', 9),
  row('UY', 'Uruguay', '+598', 8),
  row('VE', 'Venezuela', '+58', 10),
];

/** "AR" as 🇦🇷. */
export const flagOf = (countryCode: string): string =>
  String.fromCodePoint(...[...countryCode].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

/**
 * The international form of a number as people write it at home: with blanks, dashes, and the zero that is dialled
 * within the country. Nothing when it can't be a number there.
 */
export function internationalNumber(country: PhoneCountry, typed: string): string | undefined {
  const national = typed
    .replace(/[\s().-]/g, '')
    .replace(country.callingCode, '')
    .replace(/^0+/, '');
  const [min, max] = country.digits;
  const isNumber = /^\d+$/.test(national) && national.length >= min && national.length <= max;
  return isNumber ? country.callingCode + national : undefined;
}
