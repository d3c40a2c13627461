import type { Values } from '../frame/http/server-request';
import { Account, isResident, Personal } from './spanish-rules';

/** What belongs to the registration beside what the customer types. */
interface Circumstances {
  /** The version of the terms that he has accepted; unknown when the server has told none. */
  terms: string | undefined;
  device: string;
}

/** The registration as the server takes it. What is undefined is not sent, unlike null. */
export function registrationOf(
  personal: Personal,
  account: Account,
  { terms, device }: Circumstances,
): Values {
  const resident = isResident(personal);
  const { day, month, year } = personal;
  return {
    Genero_Hombre_Mujer: personal.gender === 'man' ? 'Hombre' : 'Mujer',
    NIF: resident ? personal.dni.toUpperCase() : undefined,
    AceptaEmailPromo_Y_N: account.comunica,
    AceptaEmailPromo_Y_NSpecified: false,
    AceptaSMSPromo_Y_N: account.comunica,
    AceptaSMSPromo_Y_NSpecified: false,
    Ciudad: null,
    CodigoPostalExt: null,
    CodigoPostal: personal.zipCode,
    Direccion: personal.address,
    EstadoCta: null,
    FechaNacimiento_YYYYMMDD: `${year}-${month}-${day}`,
    FechaNacimiento_YYYYMMDDSpecified: false,
    NombreUsuario: account.username,
    Pais: resident ? 'ESPAÑA' : personal.country,
    Password: account.password,
    Provincia: null,
    SegundoApellido: personal.surname2,
    VerifiDocumental: 'Pendiente',
    NumMovilExt: null,
    NumMovil: personal.phone,
    Nacionalidad: personal.nationality,
    TipoDocumento: resident ? undefined : Number(personal.regNotResidDocumentType),
    NumeroDocumento: resident ? undefined : personal.regNotResidDocumentNumber,
    Direccion_Correo: personal.email,
    Nombre: personal.name,
    PrimerApellido: personal.surname,
    Afiliado: null,
    VersionTyCAceptada: terms,
    DispositivoRegistro: device,
    CodigoAgente: null,
    CodigoPartner: null,
    OrigenWebLocal: 'Web',
    TipoDocumento_NIF_NIE: resident ? 'NIF/NIE' : 'Otros',
    CodigoBono: account.promoCode,
    NodoSalaId: null,
  };
}
