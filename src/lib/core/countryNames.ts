/** Code, calling code, and the name in Spanish, English and Portuguese. */
const TABLE = `
AC 247 Isla de la Ascensión|Ascension Island|Ilha de Ascensão
AD 376 Andorra|Andorra|Andorra
AE 971 Emiratos Árabes Unidos|United Arab Emirates|Emirados Árabes Unidos
AF 93 Afganistán|Afghanistan|Afeganistão
AG 1 Antigua y Barbuda|Antigua & Barbuda|Antígua e Barbuda
AI 1 Anguila|Anguilla|Anguila
AL 355 Albania|Albania|Albânia
AM 374 Armenia|Armenia|Armênia
AO 244 Angola|Angola|Angola
AR 54 Argentina|Argentina|Argentina
AS 1 Samoa Americana|American Samoa|Samoa Americana
AT 43 Austria|Austria|Áustria
AU 61 Australia|Australia|Austrália
AW 297 Aruba|Aruba|Aruba
AX 358 Islas Aland|Åland Islands|Ilhas Aland
AZ 994 Azerbaiyán|Azerbaijan|Azerbaijão
BA 387 Bosnia y Herzegovina|Bosnia & Herzegovina|Bósnia e Herzegovina
BB 1 Barbados|Barbados|Barbados
BD 880 Bangladés|Bangladesh|Bangladesh
BE 32 Bélgica|Belgium|Bélgica
BF 226 Burkina Faso|Burkina Faso|Burquina Faso
BG 359 Bulgaria|Bulgaria|Bulgária
BH 973 Baréin|Bahrain|Barein
BI 257 Burundi|Burundi|Burundi
BJ 229 Benín|Benin|Benin
BL 590 San Bartolomé|St. Barthélemy|São Bartolomeu
BM 1 Bermudas|Bermuda|Bermudas
BN 673 Brunéi|Brunei|Brunei
BO 591 Bolivia|Bolivia|Bolívia
BQ 599 Caribe neerlandés|Caribbean Netherlands|Países Baixos Caribenhos
BR 55 Brasil|Brazil|Brasil
BS 1 Bahamas|Bahamas|Bahamas
BT 975 Bután|Bhutan|Butão
BW 267 Botsuana|Botswana|Botsuana
BY 375 Bielorrusia|Belarus|Bielorrússia
BZ 501 Belice|Belize|Belize
CA 1 Canadá|Canada|Canadá
CC 61 Islas Cocos|Cocos (Keeling) Islands|Ilhas Cocos (Keeling)
CD 243 República Democrática del Congo|Congo - Kinshasa|Congo - Kinshasa
CF 236 República Centroafricana|Central African Republic|República Centro-Africana
CG 242 Congo|Congo - Brazzaville|República do Congo
CH 41 Suiza|Switzerland|Suíça
CI 225 Côte d’Ivoire|Côte d’Ivoire|Costa do Marfim
CK 682 Islas Cook|Cook Islands|Ilhas Cook
CL 56 Chile|Chile|Chile
CM 237 Camerún|Cameroon|Camarões
CN 86 China|China|China
CO 57 Colombia|Colombia|Colômbia
CR 506 Costa Rica|Costa Rica|Costa Rica
CU 53 Cuba|Cuba|Cuba
CV 238 Cabo Verde|Cape Verde|Cabo Verde
CW 599 Curazao|Curaçao|Curaçao
CX 61 Isla de Navidad|Christmas Island|Ilha Christmas
CY 357 Chipre|Cyprus|Chipre
CZ 420 Chequia|Czechia|Tchéquia
DE 49 Alemania|Germany|Alemanha
DJ 253 Yibuti|Djibouti|Djibuti
DK 45 Dinamarca|Denmark|Dinamarca
DM 1 Dominica|Dominica|Dominica
DO 1 República Dominicana|Dominican Republic|República Dominicana
DZ 213 Argelia|Algeria|Argélia
EC 593 Ecuador|Ecuador|Equador
EE 372 Estonia|Estonia|Estônia
EG 20 Egipto|Egypt|Egito
EH 212 Sáhara Occidental|Western Sahara|Saara Ocidental
ER 291 Eritrea|Eritrea|Eritreia
ES 34 España|Spain|Espanha
ET 251 Etiopía|Ethiopia|Etiópia
FI 358 Finlandia|Finland|Finlândia
FJ 679 Fiyi|Fiji|Fiji
FK 500 Islas Malvinas|Falkland Islands|Ilhas Malvinas
FM 691 Micronesia|Micronesia|Micronésia
FO 298 Islas Feroe|Faroe Islands|Ilhas Faroé
FR 33 Francia|France|França
GA 241 Gabón|Gabon|Gabão
GB 44 Reino Unido|United Kingdom|Reino Unido
GD 1 Granada|Grenada|Granada
GE 995 Georgia|Georgia|Geórgia
GF 594 Guayana Francesa|French Guiana|Guiana Francesa
GG 44 Guernesey|Guernsey|Guernsey
GH 233 Ghana|Ghana|Gana
GI 350 Gibraltar|Gibraltar|Gibraltar
GL 299 Groenlandia|Greenland|Groenlândia
GM 220 Gambia|Gambia|Gâmbia
GN 224 Guinea|Guinea|Guiné
GP 590 Guadalupe|Guadeloupe|Guadalupe
GQ 240 Guinea Ecuatorial|Equatorial Guinea|Guiné Equatorial
GR 30 Grecia|Greece|Grécia
GS 500 Islas Georgia del Sur y Sandwich del Sur|South Georgia & South Sandwich Islands|Ilhas Geórgia do Sul e Sandwich do Sul
GT 502 Guatemala|Guatemala|Guatemala
GU 1 Guam|Guam|Guam
GW 245 Guinea-Bisáu|Guinea-Bissau|Guiné-Bissau
GY 592 Guyana|Guyana|Guiana
HK 852 RAE de Hong Kong (China)|Hong Kong SAR China|Hong Kong, RAE da China
HN 504 Honduras|Honduras|Honduras
HR 385 Croacia|Croatia|Croácia
HT 509 Haití|Haiti|Haiti
HU 36 Hungría|Hungary|Hungria
ID 62 Indonesia|Indonesia|Indonésia
IE 353 Irlanda|Ireland|Irlanda
IL 972 Israel|Israel|Israel
IM 44 Isla de Man|Isle of Man|Ilha de Man
IN 91 India|India|Índia
IO 246 Territorio Británico del Océano Índico|British Indian Ocean Territory|Território Britânico do Oceano Índico
IQ 964 Irak|Iraq|Iraque
IR 98 Irán|Iran|Irã
IS 354 Islandia|Iceland|Islândia
IT 39 Italia|Italy|Itália
JE 44 Jersey|Jersey|Jersey
JM 1 Jamaica|Jamaica|Jamaica
JO 962 Jordania|Jordan|Jordânia
JP 81 Japón|Japan|Japão
KE 254 Kenia|Kenya|Quênia
KG 996 Kirguistán|Kyrgyzstan|Quirguistão
KH 855 Camboya|Cambodia|Camboja
KI 686 Kiribati|Kiribati|Quiribati
KM 269 Comoras|Comoros|Comores
KN 1 San Cristóbal y Nieves|St. Kitts & Nevis|São Cristóvão e Névis
KP 850 Corea del Norte|North Korea|Coreia do Norte
KR 82 Corea del Sur|South Korea|Coreia do Sul
KW 965 Kuwait|Kuwait|Kuwait
KY 1 Islas Caimán|Cayman Islands|Ilhas Cayman
KZ 7 Kazajistán|Kazakhstan|Cazaquistão
LA 856 Laos|Laos|Laos
LB 961 Líbano|Lebanon|Líbano
LC 1 Santa Lucía|St. Lucia|Santa Lúcia
LI 423 Liechtenstein|Liechtenstein|Liechtenstein
LK 94 Sri Lanka|Sri Lanka|Sri Lanka
LR 231 Liberia|Liberia|Libéria
LS 266 Lesoto|Lesotho|Lesoto
LT 370 Lituania|Lithuania|Lituânia
LU 352 Luxemburgo|Luxembourg|Luxemburgo
LV 371 Letonia|Latvia|Letônia
LY 218 Libia|Libya|Líbia
MA 212 Marruecos|Morocco|Marrocos
MC 377 Mónaco|Monaco|Mônaco
MD 373 Moldavia|Moldova|Moldávia
ME 382 Montenegro|Montenegro|Montenegro
MF 590 San Martín|St. Martin|São Martinho
MG 261 Madagascar|Madagascar|Madagascar
MH 692 Islas Marshall|Marshall Islands|Ilhas Marshall
MK 389 Macedonia del Norte|North Macedonia|Macedônia do Norte
ML 223 Mali|Mali|Mali
MM 95 Myanmar (Birmania)|Myanmar (Burma)|Mianmar (Birmânia)
MN 976 Mongolia|Mongolia|Mongólia
MO 853 RAE de Macao (China)|Macao SAR China|Macau, RAE da China
MP 1 Islas Marianas del Norte|Northern Mariana Islands|Ilhas Marianas do Norte
MQ 596 Martinica|Martinique|Martinica
MR 222 Mauritania|Mauritania|Mauritânia
MS 1 Montserrat|Montserrat|Montserrat
MT 356 Malta|Malta|Malta
MU 230 Mauricio|Mauritius|Maurício
MV 960 Maldivas|Maldives|Maldivas
MW 265 Malaui|Malawi|Malaui
MX 52 México|Mexico|México
MY 60 Malasia|Malaysia|Malásia
MZ 258 Mozambique|Mozambique|Moçambique
NA 264 Namibia|Namibia|Namíbia
NC 687 Nueva Caledonia|New Caledonia|Nova Caledônia
NE 227 Níger|Niger|Níger
NF 672 Isla Norfolk|Norfolk Island|Ilha Norfolk
NG 234 Nigeria|Nigeria|Nigéria
NI 505 Nicaragua|Nicaragua|Nicarágua
NL 31 Países Bajos|Netherlands|Países Baixos
NO 47 Noruega|Norway|Noruega
NP 977 Nepal|Nepal|Nepal
NR 674 Nauru|Nauru|Nauru
NU 683 Niue|Niue|Niue
NZ 64 Nueva Zelanda|New Zealand|Nova Zelândia
OM 968 Omán|Oman|Omã
PA 507 Panamá|Panama|Panamá
PE 51 Perú|Peru|Peru
PF 689 Polinesia Francesa|French Polynesia|Polinésia Francesa
PG 675 Papúa Nueva Guinea|Papua New Guinea|Papua-Nova Guiné
PH 63 Filipinas|Philippines|Filipinas
PK 92 Pakistán|Pakistan|Paquistão
PL 48 Polonia|Poland|Polônia
PM 508 San Pedro y Miquelón|St. Pierre & Miquelon|São Pedro e Miquelão
PN 64 Islas Pitcairn|Pitcairn Islands|Ilhas Pitcairn
PR 1 Puerto Rico|Puerto Rico|Porto Rico
PS 970 Territorios Palestinos|Palestinian Territories|Territórios palestinos
PT 351 Portugal|Portugal|Portugal
PW 680 Palaos|Palau|Palau
PY 595 Paraguay|Paraguay|Paraguai
QA 974 Catar|Qatar|Catar
RE 262 Reunión|Réunion|Reunião
RO 40 Rumanía|Romania|Romênia
RS 381 Serbia|Serbia|Sérvia
RU 7 Rusia|Russia|Rússia
RW 250 Ruanda|Rwanda|Ruanda
SA 966 Arabia Saudí|Saudi Arabia|Arábia Saudita
SB 677 Islas Salomón|Solomon Islands|Ilhas Salomão
SC 248 Seychelles|Seychelles|Seicheles
SD 249 Sudán|Sudan|Sudão
SE 46 Suecia|Sweden|Suécia
SG 65 Singapur|Singapore|Singapura
SH 290 Santa Elena|St. Helena|Santa Helena
SI 386 Eslovenia|Slovenia|Eslovênia
SJ 47 Svalbard y Jan Mayen|Svalbard & Jan Mayen|Svalbard e Jan Mayen
SK 421 Eslovaquia|Slovakia|Eslováquia
SL 232 Sierra Leona|Sierra Leone|Serra Leoa
SM 378 San Marino|San Marino|San Marino
SN 221 Senegal|Senegal|Senegal
SO 252 Somalia|Somalia|Somália
SR 597 Surinam|Suriname|Suriname
SS 211 Sudán del Sur|South Sudan|Sudão do Sul
ST 239 Santo Tomé y Príncipe|São Tomé & Príncipe|São Tomé e Príncipe
SV 503 El Salvador|El Salvador|El Salvador
SX 1 Sint Maarten|Sint Maarten|Sint Maarten
SY 963 Siria|Syria|Síria
SZ 268 Esuatini|Eswatini|Essuatíni
TA 290 Tristán de Acuña|Tristan da Cunha|Tristão da Cunha
TC 1 Islas Turcas y Caicos|Turks & Caicos Islands|Ilhas Turcas e Caicos
TD 235 Chad|Chad|Chade
TG 228 Togo|Togo|Togo
TH 66 Tailandia|Thailand|Tailândia
TJ 992 Tayikistán|Tajikistan|Tadjiquistão
TK 690 Tokelau|Tokelau|Tokelau
TL 670 Timor-Leste|Timor-Leste|Timor-Leste
TM 993 Turkmenistán|Turkmenistan|Turcomenistão
TN 216 Túnez|Tunisia|Tunísia
TO 676 Tonga|Tonga|Tonga
TR 90 Turquía|Türkiye|Turquia
TT 1 Trinidad y Tobago|Trinidad & Tobago|Trinidad e Tobago
TV 688 Tuvalu|Tuvalu|Tuvalu
TW 886 Taiwán|Taiwan|Taiwan
TZ 255 Tanzania|Tanzania|Tanzânia
UA 380 Ucrania|Ukraine|Ucrânia
UG 256 Uganda|Uganda|Uganda
US 1 Estados Unidos|United States|Estados Unidos
UY 598 Uruguay|Uruguay|Uruguai
UZ 998 Uzbekistán|Uzbekistan|Uzbequistão
VA 379 Ciudad del Vaticano|Vatican City|Cidade do Vaticano
VC 1 San Vicente y las Granadinas|St. Vincent & Grenadines|São Vicente e Granadinas
VE 58 Venezuela|Venezuela|Venezuela
VG 1 Islas Vírgenes Británicas|British Virgin Islands|Ilhas Virgens Britânicas
VI 1 Islas Vírgenes de EE. UU.|U.S. Virgin Islands|Ilhas Virgens Americanas
VN 84 Vietnam|Vietnam|Vietnã
VU 678 Vanuatu|Vanuatu|Vanuatu
WF 681 Wallis y Futuna|Wallis & Futuna|Wallis e Futuna
WS 685 Samoa|Samoa|Samoa
XK 383 Kosovo|Kosovo|Kosovo
YE 967 Yemen|Yemen|Iêmen
YT 262 Mayotte|Mayotte|Mayotte
ZA 27 Sudáfrica|South Africa|África do Sul
ZM 260 Zambia|Zambia|Zâmbia
ZW 263 Zimbabue|Zimbabwe|Zimbábue
`;

export interface CountryRow {
  /** ISO 3166, two letters. */
  code: string;
  callingCode: string;
  name: string;
}

const countryRows = TABLE.trim()
  .split('\n')
  .map((line) => {
    const [, code = '', digits = '', names = ''] = /^(..) (\d+) (.*)$/.exec(line) ?? [];
    return { code, callingCode: `+${digits}`, names: names.split('|') };
  });

/** Languages of the names, in the order of the table. */
const LANGUAGES = ['es', 'en', 'pt'];
const ENGLISH_INDEX = 1;

/**
 * Returns all countries with their names in a language such as "es-AR", in alphabetical order. If the table
 * doesn't have the language, the names are English.
 */
export function listCountries(language = 'es'): CountryRow[] {
  const languageIndex = LANGUAGES.indexOf(language.slice(0, 2));
  return countryRows
    .map(({ names, ...row }) => ({ ...row, name: names[languageIndex] ?? names[ENGLISH_INDEX] ?? row.code }))
    .sort((a, b) => a.name.localeCompare(b.name, language));
}

/** Code point of the regional indicator A. A flag is written as the two indicators of the country's code. */
const REGIONAL_INDICATOR_A = 0x1f1e6;

/** Returns the flag of a country as an emoji: 🇦🇷 for "AR". */
export function getFlagEmoji(countryCode: string): string {
  const indicators = [...countryCode].map(
    (letter) => REGIONAL_INDICATOR_A + letter.charCodeAt(0) - 'A'.charCodeAt(0),
  );
  return String.fromCodePoint(...indicators);
}
