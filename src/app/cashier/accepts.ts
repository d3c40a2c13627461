/** Whether the customer says yes to a question; one that closes otherwise, or can't be shown, means no. */
export function accepts(
  ask: (yes: () => void) => Promise<HTMLIonAlertElement | undefined>,
): Promise<boolean> {
  return new Promise((answer) => {
    void ask(() => answer(true))
      .then((question) => question?.onWillDismiss())
      .catch(() => undefined)
      .then(() => answer(false));
  });
}
