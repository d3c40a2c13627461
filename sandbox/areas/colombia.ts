/*
 * Serves the place lists for Colombian addresses and the data of one fixed shop customer. A form
 * can go from departments to the towns of one department and then to the postal codes of a town,
 * each request passing on the names chosen before. Nothing is stored between requests.
 */
import { departmentNames, findTowns, postalCodesOf, townsOf } from '../colombian-places.ts';
import type { Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';

/**
 * An empty list means that the name was not found, so success is false while the empty list is
 * still sent.
 */
const found = (places: readonly string[]) => ({ success: places.length > 0 });

/** A date at noon UTC, so that it is the same day in Colombia and in Europe. */
const noon = (year: number, month: number, day: number) => serverDate(Date.UTC(year, month - 1, day, 12));

/** A customer of the shops, who opens an online account with a migration code. */
const shopCustomer = {
  DocumentType: 'Residente',
  Genero: 'Mujer',
  Name: 'Valentina',
  LastName: 'Cafetal',
  LastName2: 'Ribera',
  BirthDate: noon(1990, 3, 5),
  Nationality: 'Colombiano',
  DocumentId: '1020304050',
  DocumentPlace: 'Cali',
  DocumentDate: noon(2010, 6, 1),
  PlaceBirth: 'Palmira',
  Adress: 'Carrera 10 # 20-30',
  CellPhone: '3001234567',
  Email: 'valentina@correo.example',
  DayLimit: '200000',
  WeekLimit: '500000',
  MonthLimit: '1000000',
  PreferredPayment: 'Punto de venta',
  CardNumber: '9513000000700105',
  Voucher: 'BIENVENIDA',
  Password: 'cafetal90',
  Login: 'valentina',
  Department: 'Valle del Cauca',
  Municipality: 'CALI',
  PostalCode: '760001',
};

/**
 * Only GetMunicipalities and GetZipCodes report success. GetMigrationUser knows the single code
 * 1001 and returns undefined for any other.
 */
export const colombia: Operations = {
  'GET /tvexonline/colombia/GetDepartamets': () => ({ departement: departmentNames }),
  'GET /tvexonline/colombia/GetMunicipalities': ({ query }) => {
    const municipalities = townsOf(query.name);
    return { ...found(municipalities), municipalities };
  },
  'GET /tvexonline/colombia/GetZipCodes': ({ query }) => {
    // Both names are needed here, the department as well as the town.
    const zipcodes = postalCodesOf(query.dep, query.mun);
    return { ...found(zipcodes), zipcodes };
  },
  'GET /tvexonline/Colombia/GetTownList': ({ query }) => ({ towns: findTowns(query.name) }),
  'GET /CheckReceiveMailMvc/colombia/GetMigrationUser': ({ query }) =>
    query.tlvCode === '1001' ? { user: shopCustomer } : undefined,
};
