/**
 * Gives the tracking code the customer and the event bus address, read afresh from the
 * application's global object at every call.
 */
interface Application {
  component?: {
    globalVars?: { user?: { logged?: boolean; username?: string }; features?: { EventBusApiUrl?: string } };
  };
}

/** The application's state, or undefined when the application has not started. */
const state = () => (globalThis as { appComponentRef?: Application }).appComponentRef?.component?.globalVars;

export const appInfo = {
  isUserLogged: (): boolean => state()?.user?.logged === true,
  // A name that is still present after logout is not returned.
  getUserName: (): string | undefined => (appInfo.isUserLogged() ? state()?.user?.username : undefined),
};

export const eventBusAddress = (): string | undefined => state()?.features?.EventBusApiUrl;
