/*
 * Looks up Colombian departments, their towns and postal codes in one constant table, and searches
 * the towns by a piece of their name. The position of a town in its row carries meaning: the
 * postal codes are computed from it, so reordering a row or inserting a town in the middle changes
 * the codes of the towns behind it. Unknown names lead to empty lists, not to errors.
 */
import { searchable } from './searchable.ts';

/** The departments of Colombia with the digits that their postal codes begin with, their capitals and further towns. */
const departments: Readonly<Record<string, readonly [code: string, ...towns: string[]]>> = {
  Amazonas: ['91', 'Leticia', 'Puerto Nariño'],
  Antioquia: ['05', 'Medellín', 'Bello', 'Envigado', 'Itagüí', 'Rionegro', 'Apartadó'],
  Arauca: ['81', 'Arauca', 'Saravena', 'Tame'],
  Atlántico: ['08', 'Barranquilla', 'Soledad', 'Malambo', 'Puerto Colombia'],
  'Bogotá D.C.': ['11', 'Bogotá D.C.'],
  Bolívar: ['13', 'Cartagena', 'Magangué', 'Turbaco', 'Mompox'],
  Boyacá: ['15', 'Tunja', 'Duitama', 'Sogamoso', 'Villa de Leyva'],
  Caldas: ['17', 'Manizales', 'La Dorada', 'Salamina'],
  Caquetá: ['18', 'Florencia', 'San Vicente del Caguán'],
  Casanare: ['85', 'Yopal', 'Aguazul', 'Villanueva'],
  Cauca: ['19', 'Popayán', 'Santander de Quilichao', 'Silvia'],
  Cesar: ['20', 'Valledupar', 'Aguachica', 'Codazzi'],
  Chocó: ['27', 'Quibdó', 'Istmina', 'Nuquí'],
  Córdoba: ['23', 'Montería', 'Lorica', 'Sahagún'],
  Cundinamarca: ['25', 'Soacha', 'Chía', 'Zipaquirá', 'Girardot', 'Facatativá'],
  Guainía: ['94', 'Inírida'],
  Guaviare: ['95', 'San José del Guaviare', 'Calamar'],
  Huila: ['41', 'Neiva', 'Pitalito', 'Garzón'],
  'La Guajira': ['44', 'Riohacha', 'Maicao', 'Uribia'],
  Magdalena: ['47', 'Santa Marta', 'Ciénaga', 'Aracataca'],
  Meta: ['50', 'Villavicencio', 'Acacías', 'Granada'],
  Nariño: ['52', 'Pasto', 'Ipiales', 'Tumaco'],
  'Norte de Santander': ['54', 'Cúcuta', 'Ocaña', 'Pamplona'],
  Putumayo: ['86', 'Mocoa', 'Puerto Asís'],
  Quindío: ['63', 'Armenia', 'Calarcá', 'Salento'],
  Risaralda: ['66', 'Pereira', 'Dosquebradas', 'Santa Rosa de Cabal'],
  'San Andrés y Providencia': ['88', 'San Andrés', 'Providencia'],
  Santander: ['68', 'Bucaramanga', 'Floridablanca', 'Barrancabermeja', 'San Gil'],
  Sucre: ['70', 'Sincelejo', 'Corozal', 'Tolú'],
  Tolima: ['73', 'Ibagué', 'Espinal', 'Honda'],
  'Valle del Cauca': ['76', 'Cali', 'Palmira', 'Buenaventura', 'Buga', 'Tuluá'],
  Vaupés: ['97', 'Mitú'],
  Vichada: ['99', 'Puerto Carreño'],
};

/**
 * In the order of the table, which is alphabetical; a new department belongs in its alphabetical
 * place.
 */
export const departmentNames = Object.keys(departments);

/**
 * Drops the leading code of the row, so that index 0 is the capital.
 */
export function townsOf(department = ''): readonly string[] {
  return departments[department]?.slice(1) ?? [];
}

/** The first town of a department is its capital, which has four postal codes; other towns have one. */
export function postalCodesOf(department = '', town = ''): readonly string[] {
  // For an unknown department the code is undefined, but then the list of towns is empty too and
  // the function returns before using it.
  const [code] = departments[department] ?? [];
  const townIndex = townsOf(department).indexOf(town);
  if (townIndex < 0) return [];
  // Index 0, the capital, is the falsy case.
  const last = townIndex ? ['10'] : ['01', '02', '03', '04'];
  // Two digits of the department, the town's index, a zero and two last digits: Medellín gets
  // 050001 to 050004, and Envigado, at index 2, gets 052010. The code keeps six digits only while
  // a department has at most ten towns.
  return last.map((digits) => `${code}${townIndex}0${digits}`);
}

export function findTowns(text = ''): readonly string[] {
  // Both sides go through the same conversion before the comparison, and the text may match
  // anywhere in a name.
  const found = departmentNames
    .flatMap(townsOf)
    .filter((town) => searchable(town).includes(searchable(text.trim())));
  // The set keeps a name once even if two departments have a town of that name.
  return [...new Set(found)].sort((one, other) => one.localeCompare(other, 'es'));
}
