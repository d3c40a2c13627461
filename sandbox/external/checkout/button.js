// The button of a payment provider. It asks the page for a payment's id, lets the customer decide, and tells the page.
globalThis.paypal = {
  Button: {
    render({ payment, onAuthorize, onCancel }, place) {
      const slot = document.querySelector(place);
      const draw = (...buttons) =>
        slot.replaceChildren(
          ...buttons.map(([text, act]) => {
            const button = document.createElement('button');
            Object.assign(button, { type: 'button', className: 'button', textContent: text, onclick: act });
            return button;
          }),
        );
      const rest = () => draw(['Pagar con PayPal', ask]);
      async function ask() {
        draw();
        try {
          const paymentID = await payment();
          draw(
            ['Aprobar el pago', () => (rest(), onAuthorize({ paymentID, payerID: 'demo' }))],
            ['Cancelar', () => (rest(), onCancel?.({ paymentID }))],
          );
        } catch {
          rest();
        }
      }
      rest();
      return Promise.resolve();
    },
  },
};
