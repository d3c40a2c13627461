import type { Point } from './shop';

/** The customer's position; undefined when he doesn't allow it or the device can't find it. */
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
