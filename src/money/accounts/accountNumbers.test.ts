import {
  formatAccountNumber,
  formatDocumentNumber,
  getDocumentType,
  normalizeReceiver,
} from './accountNumbers';

test.each([
  ['a CVU', formatAccountNumber('0000285000000000000101'), '00002850 00000000000101'],
  ['a CLABE', formatAccountNumber('012180001234567897'), '012 180 00123456789 7'],
  ['an IBAN', formatAccountNumber('ES9121000418450200051332'), 'ES91 2100 0418 4502 0005 1332'],
  ['any other number', formatAccountNumber('00123-4'), '00123-4'],
  ['a CNPJ', formatDocumentNumber('CNPJ', '12345678000195'), '12.345.678/0001-95'],
  ['a CUIT', formatDocumentNumber('CUIT', '30717654321'), '30-71765432-1'],
  ['a CUIT that is sent as a number', formatDocumentNumber('CUIT', 30717654321), '30-71765432-1'],
  ['a CUIT that is saved as a DNI', getDocumentType('DNI', '30717654321'), 'CUIT'],
  ['a DNI', getDocumentType('DNI', '30717654'), 'DNI'],
  ['a CBU as banks write it', normalizeReceiver('28505909-40090418 135201'), '2850590940090418135201'],
  ['an alias', normalizeReceiver(' julieta.acosta '), 'julieta.acosta'],
  ['a handle', normalizeReceiver('@marisolortega '), 'marisolortega'],
  ['a document without a format', formatDocumentNumber('NIT', '901234567'), '901234567'],
])('%s becomes %s', (_what, written, expected) => {
  expect(written).toBe(expected);
});
