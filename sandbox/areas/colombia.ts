import type { Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';

/** Departments with their towns and postal codes, enough to fill the forms. */
const places: Record<string, Record<string, string[]>> = {
  ANTIOQUIA: { MEDELLIN: ['050001', '050010'], ENVIGADO: ['055420'] },
  BOLIVAR: { CARTAGENA: ['130001', '130010'], TURBACO: ['131001'] },
  'BOGOTA D.C.': { BOGOTA: ['110111', '110121', '110211'] },
  'VALLE DEL CAUCA': { CALI: ['760001', '760020'], PALMIRA: ['763531'] },
};
const towns = Object.values(places).flatMap(Object.keys);

const found = (place: object) => ({ success: Object.keys(place).length > 0 });

/** A customer whom the shops know already, by his migration code. */
const shopCustomer = {
  DocumentType: 'Residente',
  Genero: 'Mujer',
  Name: 'Valentina',
  LastName: 'Cafetal',
  LastName2: 'Ribera',
  BirthDate: serverDate(Date.UTC(1990, 2, 5)),
  Nationality: 'Colombiana',
  DocumentId: '1020304050',
  DocumentPlace: 'CALI',
  DocumentDate: serverDate(Date.UTC(2010, 5, 1)),
  PlaceBirth: 'CALI',
  Adress: 'Carrera 10 # 20-30',
  CellPhone: '3001234567',
  Email: 'valentina@correo.example',
  DayLimit: '200000',
  WeekLimit: '500000',
  MonthLimit: '1000000',
  PreferredPayment: 'Punto de venta',
  CardNumber: '',
  Voucher: '',
  Password: '',
  Login: '',
  Department: 'VALLE DEL CAUCA',
  Municipality: 'CALI',
  PostalCode: '760001',
};

export const colombia: Operations = {
  'GET /tvexonline/colombia/GetDepartamets': () => ({ departement: Object.keys(places) }),
  'GET /tvexonline/colombia/GetMunicipalities': ({ query }) => {
    const own = places[query.name] ?? {};
    return { ...found(own), municipalities: Object.keys(own) };
  },
  'GET /tvexonline/colombia/GetZipCodes': ({ query }) => {
    const zipcodes = places[query.dep]?.[query.mun] ?? [];
    return { ...found(zipcodes), zipcodes };
  },
  'GET /tvexonline/Colombia/GetTownList': ({ query }) => ({
    towns: towns.filter((town) => town.includes((query.name ?? '').toUpperCase())),
  }),
  'GET /CheckReceiveMailMvc/colombia/GetMigrationUser': ({ query }) =>
    query.tlvCode === '1001' ? { user: shopCustomer } : undefined,
};
