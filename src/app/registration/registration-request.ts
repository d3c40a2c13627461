import type { Values } from '../core/http/server-request';
import { isResident, SpanishForm } from './spanish-rules';

/** The parts of the registration that are not fields of the form. */
interface RegistrationContext {
  /** The version of the accepted terms. Undefined when the server has sent none. */
  terms: string | undefined;
  device: string;
}

/** The registration in the server's format. Undefined values are omitted, null values are sent. */
export function registrationOf(form: SpanishForm, { terms, device }: RegistrationContext): Values {
  const resident = isResident(form);
  const { day, month, year } = form;
  return {
    Genero_Hombre_Mujer: form.gender === 'man' ? 'Hombre' : 'Mujer',
    NIF: resident ? form.dni.toUpperCase() : undefined,
    AceptaEmailPromo_Y_N: form.comunica,
    AceptaEmailPromo_Y_NSpecified: false,
    AceptaSMSPromo_Y_N: form.comunica,
    AceptaSMSPromo_Y_NSpecified: false,
    Ciudad: null,
    CodigoPostalExt: null,
    CodigoPostal: form.zipCode,
    Direccion: form.address,
    EstadoCta: null,
    FechaNacimiento_YYYYMMDD: `${year}-${month}-${day}`,
    FechaNacimiento_YYYYMMDDSpecified: false,
    NombreUsuario: form.username,
    Pais: resident ? 'ESPAÑA' : form.country,
    Password: form.password,
    Provincia: null,
    SegundoApellido: form.surname2,
    VerifiDocumental: 'Pendiente',
    NumMovilExt: null,
    NumMovil: form.phone,
    Nacionalidad: form.nationality,
    TipoDocumento: resident ? undefined : Number(form.regNotResidDocumentType),
    NumeroDocumento: resident ? undefined : form.regNotResidDocumentNumber,
    Direccion_Correo: form.email,
    Nombre: form.name,
    PrimerApellido: form.surname,
    Afiliado: null,
    VersionTyCAceptada: terms,
    DispositivoRegistro: device,
    CodigoAgente: null,
    CodigoPartner: null,
    OrigenWebLocal: 'Web',
    TipoDocumento_NIF_NIE: resident ? 'NIF/NIE' : 'Otros',
    CodigoBono: form.promoCode,
    NodoSalaId: null,
  };
}
