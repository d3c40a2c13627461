import type { Point } from './shop';

/** The customer's position; undefined when access is denied or the device can't determine the position. */
export function currentPosition(): Promise<Point | undefined> {
  return new Promise((resolve) => {
    if (!('geolocation' in navigator)) return resolve(undefined);
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ lat: coords.latitude, lng: coords.longitude }),
      (refusal) => {
        console.log('No position:', refusal.message);
        resolve(undefined);
      },
    );
  });
}
