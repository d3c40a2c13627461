/** A town with the position of its centre. */
export interface Town {
  /**
   * Not unique across countries: Guadalajara, León and Mérida exist both in ES and in MX, so a
   * lookup needs the country as well. The length of the name also turns the street grid on the
   * map: "Madrid" has 6 letters, and 6 * 17 % 60 gives 42 degrees.
   */
  readonly name: string;
  /** The province, state or department. */
  readonly region: string;
  /**
   * The key of the town's table: ES, MX, CO or PA. Shops choose their street names by it; CO and
   * PA have no list of their own there and get the general American one.
   */
  readonly country: string;
  /**
   * Degrees, negative south of the equator, as for Leticia at -4.205.
   */
  readonly lat: number;
  /**
   * Degrees, negative west of Greenwich. The map adds 180 and divides by 360, so Madrid at -3.704
   * comes to about 0.49 of the world's width.
   */
  readonly lng: number;
  /** From 1 (a small town) to 4 (a city of millions). */
  readonly size: number;
}

/** Name, region, position and size of each town. The region is empty when it has the same name as the town. */
const tables: Readonly<Record<string, string>> = {
  ES: `A Coruña;; 43.362 -8.412; 2
Albacete;; 38.995 -1.856; 1
Alicante;; 38.345 -0.483; 2
Almería;; 36.840 -2.468; 1
Ávila;; 40.656 -4.700; 1
Badajoz;; 38.880 -6.970; 1
Barcelona;; 41.388 2.169; 4
Bilbao; Bizkaia; 43.263 -2.935; 3
Burgos;; 42.341 -3.702; 1
Cáceres;; 39.476 -6.372; 1
Cádiz;; 36.527 -6.285; 1
Cartagena; Murcia; 37.606 -0.986; 1
Castellón;; 39.986 -0.038; 1
Ceuta;; 35.889 -5.316; 1
Ciudad Real;; 38.986 -3.927; 1
Córdoba;; 37.884 -4.779; 2
Cuenca;; 40.070 -2.137; 1
Getafe; Madrid; 40.305 -3.732; 2
Gijón; Asturias; 43.535 -5.661; 2
Girona;; 41.983 2.824; 1
Granada;; 37.177 -3.599; 2
Guadalajara;; 40.633 -3.167; 1
Huelva;; 37.261 -6.945; 1
Huesca;; 42.140 -0.409; 1
Jaén;; 37.780 -3.785; 1
Las Palmas; Las Palmas; 28.124 -15.430; 2
León;; 42.599 -5.572; 1
Lleida;; 41.618 0.620; 1
Logroño; La Rioja; 42.466 -2.445; 1
Lugo;; 43.012 -7.556; 1
Madrid;; 40.417 -3.704; 4
Málaga;; 36.721 -4.421; 3
Melilla;; 35.292 -2.938; 1
Mérida; Badajoz; 38.916 -6.344; 1
Murcia;; 37.992 -1.131; 2
Ourense;; 42.336 -7.864; 1
Oviedo; Asturias; 43.361 -5.849; 1
Palencia;; 42.010 -4.533; 1
Palma; Illes Balears; 39.572 2.650; 2
Pamplona; Navarra; 42.818 -1.644; 1
Pontevedra;; 42.431 -8.644; 1
Pozuelo de Alarcón; Madrid; 40.435 -3.814; 2
Salamanca;; 40.970 -5.664; 1
San Sebastián; Gipuzkoa; 43.318 -1.981; 1
Santa Cruz; Santa Cruz de Tenerife; 28.464 -16.252; 1
Santander; Cantabria; 43.462 -3.810; 1
Segovia;; 40.948 -4.118; 1
Sevilla;; 37.389 -5.984; 3
Soria;; 41.764 -2.464; 1
Tarragona;; 41.119 1.245; 1
Teruel;; 40.345 -1.106; 1
Toledo;; 39.863 -4.027; 1
Valencia;; 39.470 -0.376; 3
Valladolid;; 41.652 -4.724; 2
Vigo; Pontevedra; 42.235 -8.720; 2
Vitoria; Álava; 42.847 -2.673; 1
Zamora;; 41.503 -5.745; 1
Zaragoza;; 41.649 -0.888; 3`,
  MX: `Acapulco; Guerrero; 16.863 -99.882; 1
Aguascalientes;; 21.885 -102.291; 2
Campeche;; 19.845 -90.525; 1
Cancún; Quintana Roo; 21.161 -86.851; 2
Chihuahua;; 28.633 -106.069; 2
Chilpancingo; Guerrero; 17.551 -99.501; 1
Ciudad de México;; 19.433 -99.133; 4
Ciudad Juárez; Chihuahua; 31.690 -106.425; 2
Ciudad Victoria; Tamaulipas; 23.737 -99.141; 1
Colima;; 19.243 -103.725; 1
Cuernavaca; Morelos; 18.921 -99.234; 1
Culiacán; Sinaloa; 24.809 -107.394; 2
Durango;; 24.028 -104.653; 1
Guadalajara; Jalisco; 20.674 -103.344; 4
Hermosillo; Sonora; 29.073 -110.956; 1
La Paz; Baja California Sur; 24.142 -110.313; 1
León; Guanajuato; 21.122 -101.684; 2
Mérida; Yucatán; 20.967 -89.624; 2
Mexicali; Baja California; 32.624 -115.452; 1
Monterrey; Nuevo León; 25.671 -100.309; 4
Morelia; Michoacán; 19.706 -101.195; 1
Oaxaca;; 17.060 -96.725; 1
Pachuca; Hidalgo; 20.101 -98.759; 1
Puebla;; 19.041 -98.206; 3
Querétaro;; 20.589 -100.390; 2
Saltillo; Coahuila; 25.423 -101.005; 1
San Luis Potosí;; 22.157 -100.985; 1
Tepic; Nayarit; 21.504 -104.895; 1
Tijuana; Baja California; 32.505 -117.000; 3
Tlaxcala;; 19.318 -98.237; 1
Toluca; Estado de México; 19.283 -99.656; 2
Tuxtla Gutiérrez; Chiapas; 16.753 -93.116; 1
Veracruz;; 19.174 -96.134; 1
Villahermosa; Tabasco; 17.989 -92.947; 1
Xalapa; Veracruz; 19.544 -96.910; 1
Zacatecas;; 22.771 -102.583; 1`,
  CO: `Arauca;; 7.085 -70.759; 1
Armenia; Quindío; 4.534 -75.681; 1
Barranquilla; Atlántico; 10.964 -74.796; 3
Bogotá;; 4.711 -74.072; 4
Bucaramanga; Santander; 7.119 -73.123; 2
Cali; Valle del Cauca; 3.452 -76.532; 3
Cartagena de Indias; Bolívar; 10.400 -75.500; 2
Chía; Cundinamarca; 4.863 -74.053; 1
Cúcuta; Norte de Santander; 7.894 -72.508; 1
Florencia; Caquetá; 1.614 -75.606; 1
Ibagué; Tolima; 4.439 -75.232; 1
Inírida; Guainía; 3.865 -67.924; 1
Leticia; Amazonas; -4.205 -69.941; 1
Manizales; Caldas; 5.070 -75.514; 1
Medellín; Antioquia; 6.244 -75.581; 4
Mitú; Vaupés; 1.253 -70.234; 1
Mocoa; Putumayo; 1.149 -76.647; 1
Montería; Córdoba; 8.748 -75.881; 1
Neiva; Huila; 2.927 -75.282; 1
Pasto; Nariño; 1.214 -77.281; 1
Pereira; Risaralda; 4.814 -75.695; 2
Popayán; Cauca; 2.442 -76.606; 1
Puerto Carreño; Vichada; 6.189 -67.486; 1
Quibdó; Chocó; 5.694 -76.661; 1
Riohacha; La Guajira; 11.535 -72.907; 1
San Andrés;; 12.575 -81.703; 1
San José del Guaviare; Guaviare; 2.573 -72.646; 1
Santa Marta; Magdalena; 11.235 -74.199; 1
Sincelejo; Sucre; 9.305 -75.398; 1
Soacha; Cundinamarca; 4.579 -74.217; 2
Tunja; Boyacá; 5.535 -73.362; 1
Valledupar; Cesar; 10.463 -73.253; 1
Villavicencio; Meta; 4.142 -73.627; 1
Yopal; Casanare; 5.338 -72.396; 1`,
  PA: `Changuinola; Bocas del Toro; 9.430 -82.520; 1
Chitré; Herrera; 7.961 -80.429; 1
Ciudad de Panamá; Panamá; 9.000 -79.520; 4
Colón;; 9.345 -79.895; 1
David; Chiriquí; 8.427 -82.431; 2
La Chorrera; Panamá Oeste; 8.880 -79.783; 2
Las Tablas; Los Santos; 7.766 -80.275; 1
Metetí; Darién; 8.500 -77.980; 1
Penonomé; Coclé; 8.519 -80.357; 1
Santiago; Veraguas; 8.100 -80.983; 1`,
};

/**
 * The order of this list matters: the index of a town is the seed for its shops. A row inserted in
 * the middle shifts the towns after it, and so changes the positions and addresses of their shops.
 * New rows disturb nothing only at the end of the last table. A table must not contain blank
 * lines, because such a row has no position cell and the split below would throw while the module
 * loads.
 */
export const towns: readonly Town[] = Object.entries(tables).flatMap(([country, table]) =>
  table.split('\n').map((row) => {
    // The cells count by place, so a row without a region still needs its semicolon: "Albacete;;
    // 38.995 -1.856; 1" gives "Albacete", "", "38.995 -1.856" and "1".
    const [name, region, place, size] = row.split(';').map((cell) => cell.trim());
    // Latitude comes first, and exactly one space may separate the two numbers. With two spaces
    // the second part would be an empty text, which Number turns into a longitude of 0 without an
    // error.
    const [lat, lng] = place.split(' ').map(Number);
    // An empty region is a text and not undefined, so `||` is needed here; `??` would keep it
    // empty. The size must be a whole number from 1 to 4, because it is used as an index: Bilbao
    // with size 3 gets a radius of 4 km and 5 shops.
    return { name, region: region || name, country, lat, lng, size: Number(size) };
  }),
);

/** The radius of a town in kilometres. */
export const radiusOf = ({ size }: Town): number => [1.5, 2.5, 4, 7][size - 1];
