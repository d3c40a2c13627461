/** An inactive placeholder for the Solitics service, since other pages of the operator still call it. */
export const solitics = {
  trackPageView: (_url: string): boolean => false,
  trackUserEvent: (_name: string, _trackingData: unknown): boolean => false,
  trackUserAmountEvent: (_name: string, _trackingData: unknown): boolean => false,
};
