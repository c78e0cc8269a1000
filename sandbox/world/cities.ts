/** The largest cities of the Colombian departments, by the abbreviations in `provinces.ts`. */
const cities: Record<string, string> = {
  AMA: 'Leticia,Puerto Nariño',
  ANT: 'Medellín,Bello,Itagüí,Envigado,Rionegro,Apartadó',
  ARA: 'Arauca,Saravena',
  ATL: 'Barranquilla,Soledad,Malambo',
  BOL: 'Cartagena,Magangué,Turbaco',
  BOY: 'Tunja,Duitama,Sogamoso',
  CAL: 'Manizales,La Dorada,Chinchiná',
  CAQ: 'Florencia,San Vicente del Caguán',
  CAS: 'Yopal,Aguazul',
  CAU: 'Popayán,Santander de Quilichao',
  CES: 'Valledupar,Aguachica',
  CHO: 'Quibdó,Istmina',
  COR: 'Montería,Lorica,Cereté',
  CUN: 'Soacha,Facatativá,Zipaquirá,Chía,Girardot',
  DC: 'Bogotá',
  GUA: 'Inírida',
  GUV: 'San José del Guaviare',
  HUI: 'Neiva,Pitalito',
  LAG: 'Riohacha,Maicao',
  MAG: 'Santa Marta,Ciénaga',
  MET: 'Villavicencio,Acacías',
  NAR: 'Pasto,Ipiales,Tumaco',
  NSA: 'Cúcuta,Ocaña,Pamplona',
  PUT: 'Mocoa,Puerto Asís',
  QUI: 'Armenia,Calarcá',
  RIS: 'Pereira,Dosquebradas',
  SAP: 'San Andrés,Providencia',
  SAN: 'Bucaramanga,Floridablanca,Girón,Barrancabermeja',
  SUC: 'Sincelejo,Corozal',
  TOL: 'Ibagué,Espinal',
  VAC: 'Cali,Palmira,Buenaventura,Tuluá',
  VAU: 'Mitú',
  VID: 'Puerto Carreño',
};

/** Returns the cities of a department, by its code ("CO.ANT") or only its abbreviation. */
export function getCities(province: string): string[] {
  const abbreviation = province.replace(/^CO\./, '');
  return cities[abbreviation]?.split(',') ?? [];
}
