const names: Partial<Record<string, string>> = {
  american_football: 'Fútbol Americano',
  badminton: 'Bádminton',
  baseball: 'Beísbol',
  basketball: 'Baloncesto',
  beach_soccer: 'Fútbol Playa',
  beach_volleyball: 'Voley Playa',
  billard: 'Billar',
  darts: 'Dardos',
  esports: 'eSports',
  golf: 'Golf',
  handball: 'Balonmano',
  ice_hockey: 'Hockey sobre hielo',
  motor: 'Motor',
  rugby: 'Rugby',
  snooker: 'Snooker',
  soccer: 'Fútbol',
  soccer_indoor: 'Futbol Sala',
  table_tennis: 'Tenis de mesa',
  tennis: 'Tenis',
  volleyball: 'Voleibol',
};

/** The name of a sport for replies and links that contain only its handle, or not even that. */
export function getSportNameBySportHandle(handle: string): string {
  return names[handle] ?? (handle || 'Deportes');
}
