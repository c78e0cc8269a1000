import type { CountryCode } from './countries.ts';

/** `abbreviation:name`, separated by commas. */
const provinces: Record<CountryCode, string> = {
  AR: 'DF:Ciudad Autónoma de Buenos Aires,BA:Buenos Aires,CT:Catamarca,CC:Chaco,CH:Chubut,CB:Córdoba,CN:Corrientes,ER:Entre Ríos,FM:Formosa,JY:Jujuy,LP:La Pampa,LR:La Rioja,MZ:Mendoza,MN:Misiones,NQ:Neuquén,RN:Río Negro,SA:Salta,SJ:San Juan,SL:San Luis,SC:Santa Cruz,SF:Santa Fe,SE:Santiago del Estero,TF:Tierra del Fuego,TM:Tucumán',
  BR: 'AC:Acre,AL:Alagoas,AP:Amapá,AM:Amazonas,BA:Bahia,CE:Ceará,DF:Distrito Federal,ES:Espírito Santo,GO:Goiás,MA:Maranhão,MT:Mato Grosso,MS:Mato Grosso do Sul,MG:Minas Gerais,PA:Pará,PB:Paraíba,PR:Paraná,PE:Pernambuco,PI:Piauí,RJ:Rio de Janeiro,RN:Rio Grande do Norte,RS:Rio Grande do Sul,RO:Rondônia,RR:Roraima,SC:Santa Catarina,SP:São Paulo,SE:Sergipe,TO:Tocantins',
  CO: 'AMA:Amazonas,ANT:Antioquia,ARA:Arauca,ATL:Atlántico,BOL:Bolívar,BOY:Boyacá,CAL:Caldas,CAQ:Caquetá,CAS:Casanare,CAU:Cauca,CES:Cesar,CHO:Chocó,COR:Córdoba,CUN:Cundinamarca,DC:Bogotá,GUA:Guainía,GUV:Guaviare,HUI:Huila,LAG:La Guajira,MAG:Magdalena,MET:Meta,NAR:Nariño,NSA:Norte de Santander,PUT:Putumayo,QUI:Quindío,RIS:Risaralda,SAP:San Andrés y Providencia,SAN:Santander,SUC:Sucre,TOL:Tolima,VAC:Valle del Cauca,VAU:Vaupés,VID:Vichada',
  MX: 'AGU:Aguascalientes,BCN:Baja California,BCS:Baja California Sur,CAM:Campeche,CHP:Chiapas,CHH:Chihuahua,CMX:Ciudad de México,COA:Coahuila,COL:Colima,DUR:Durango,GUA:Guanajuato,GRO:Guerrero,HID:Hidalgo,JAL:Jalisco,MEX:Estado de México,MIC:Michoacán,MOR:Morelos,NAY:Nayarit,NLE:Nuevo León,OAX:Oaxaca,PUE:Puebla,QUE:Querétaro,ROO:Quintana Roo,SLP:San Luis Potosí,SIN:Sinaloa,SON:Sonora,TAB:Tabasco,TAM:Tamaulipas,TLA:Tlaxcala,VER:Veracruz,YUC:Yucatán,ZAC:Zacatecas',
  ES: 'AN:Andalucía,AR:Aragón,AS:Asturias,IB:Illes Balears,CN:Canarias,CB:Cantabria,CM:Castilla-La Mancha,CL:Castilla y León,CT:Catalunya,CE:Ceuta,EX:Extremadura,GA:Galicia,RI:La Rioja,MD:Comunidad de Madrid,ML:Melilla,MC:Región de Murcia,NC:Navarra,PV:País Vasco,VC:Comunitat Valenciana',
  UY: 'AR:Artigas,CA:Canelones,CL:Cerro Largo,CO:Colonia,DU:Durazno,FS:Flores,FD:Florida,LA:Lavalleja,MA:Maldonado,MO:Montevideo,PA:Paysandú,RN:Río Negro,RV:Rivera,RO:Rocha,SA:Salto,SJ:San José,SO:Soriano,TA:Tacuarembó,TT:Treinta y Tres',
};

export function getProvinces(country: CountryCode) {
  return provinces[country].split(',').map((province) => {
    const [abbreviation = '', name = ''] = province.split(':');
    return { code: `${country}.${abbreviation}`, name };
  });
}
