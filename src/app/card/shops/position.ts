import type { Point } from './shop';

/** Where the customer is; nothing when he, or his device, does not tell. */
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
