// Simulates the payment button of a provider. It requests a payment id from the page; then the user approves or cancels.
globalThis.paypal = {
  Button: {
    render({ payment, onAuthorize, onCancel }, place) {
      const slot = document.querySelector(place);
      const showButtons = (...buttons) =>
        slot.replaceChildren(
          ...buttons.map(([text, onclick]) => {
            const button = document.createElement('button');
            Object.assign(button, { type: 'button', className: 'button', textContent: text, onclick });
            return button;
          }),
        );
      const showPayButton = () => showButtons(['Pagar con PayPal', startPayment]);
      async function startPayment() {
        showButtons();
        try {
          const paymentID = await payment();
          showButtons(
            ['Aprobar el pago', () => (showPayButton(), onAuthorize({ paymentID, payerID: 'demo' }))],
            ['Cancelar', () => (showPayButton(), onCancel?.({ paymentID }))],
          );
        } catch {
          showPayButton();
        }
      }
      showPayButton();
      return Promise.resolve();
    },
  },
};
