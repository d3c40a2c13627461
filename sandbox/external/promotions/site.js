// The operator's site of promotions, within the application: it asks that for whatever concerns the customer.
const tell = (message) => parent.postMessage(message, '*');
const status = document.querySelector('[role=status]');

addEventListener('click', ({ target }) => {
  const { promotion: promoId, page, bonuses } = target.dataset;
  const joined = target.ariaPressed === 'true';
  if (promoId) tell({ action: joined ? 'PromotionsOptOut' : 'PromotionsOptIn', data: { promoId, tyc: '1' } });
  if (bonuses !== undefined) tell({ action: 'AvailableBonusRequest' });
  if (page) tell(`PROMOTIONPAGE@${page}`);
});

const answers = {
  AvailableBonusResponse: (bonuses) => {
    const names = bonuses.map(({ BonusName }) => BonusName);
    status.textContent = names.length ? `Tus bonos: ${names.join(', ')}.` : 'Ahora mismo no tienes bonos.';
  },
  // The page tells how the customer stands.
  PromotionsOptIn: () => location.reload(),
  PromotionsOptOut: () => location.reload(),
};

addEventListener('message', ({ data }) => answers[data?.action]?.(data.data));
