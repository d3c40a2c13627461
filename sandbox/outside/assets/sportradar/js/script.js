// Plays the statistics provider: draws a labelled box where it would draw the course of a match.
globalThis.SIR = (command, slot, widget, options, loaded) => {
  if (command === 'removeWidget') return slot?.replaceChildren();
  const box = Object.assign(document.createElement('span'), { className: 'statistics' });
  box.dataset.widget = widget;
  box.textContent = `Estadísticas del partido ${options.matchId}`;
  document.querySelector(slot).replaceChildren(box);
  loaded?.();
};
