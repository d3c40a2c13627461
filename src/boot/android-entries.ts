type Root = Record<string, (...values: string[]) => unknown>;

/** The functions that the Android shell calls in the page, and the operation of the root that each one runs. */
const operations = {
  androidExtTryToGoPage: 'extTryToGoPage',
  androidExtAppVersion: 'appVersion',
  androidExtDoLoginFromTouchId: 'doLoginFromTouchId',
  androidExtAccessLoginFromTouchIdn: 'accessLoginFromTouchId',
};

/** Before the application has published its root they do nothing. */
export const androidEntries = Object.fromEntries(
  Object.entries(operations).map(([entry, operation]) => [
    entry,
    (...values: string[]) => {
      (globalThis as { appComponentRef?: { component: Root } }).appComponentRef?.component[operation](
        ...values,
      );
    },
  ]),
);
