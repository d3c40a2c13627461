// The operator's promotions site, embedded in the application. It requests all customer data with messages.
const post = (message) => parent.postMessage(message, '*');
const status = document.querySelector('[role=status]');

addEventListener('click', ({ target }) => {
  const { promotion: promoId, page, bonuses } = target.dataset;
  const joined = target.ariaPressed === 'true';
  if (promoId) post({ action: joined ? 'PromotionsOptOut' : 'PromotionsOptIn', data: { promoId, tyc: '1' } });
  if (bonuses !== undefined) post({ action: 'AvailableBonusRequest' });
  if (page) post(`PROMOTIONPAGE@${page}`);
});

const handlers = {
  AvailableBonusResponse: (bonuses) => {
    const names = bonuses.map(({ BonusName }) => BonusName);
    status.textContent = names.length ? `Tus bonos: ${names.join(', ')}.` : 'Ahora mismo no tienes bonos.';
  },
  // The page shows which promotions the customer has joined.
  PromotionsOptIn: () => location.reload(),
  PromotionsOptOut: () => location.reload(),
};

addEventListener('message', ({ data }) => handlers[data?.action]?.(data.data));
