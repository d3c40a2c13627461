type Root = Record<string, (...values: string[]) => unknown>;

/** The functions that the Android shell calls in the page, each with the method of the root component that it runs. */
const operations = {
  androidExtTryToGoPage: 'extTryToGoPage',
  androidExtAppVersion: 'appVersion',
  androidExtDoLoginFromTouchId: 'doLoginFromTouchId',
  androidExtAccessLoginFromTouchIdn: 'accessLoginFromTouchId',
};

/** The functions do nothing until the application has published its root component. */
export const androidFunctions = Object.fromEntries(
  Object.entries(operations).map(([name, operation]) => [
    name,
    (...values: string[]) => {
      (globalThis as { appComponentRef?: { component: Root } }).appComponentRef?.component[operation](
        ...values,
      );
    },
  ]),
);
