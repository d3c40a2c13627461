// Simulates the widget of the statistics provider. It only draws a pitch.
globalThis.SIR = (command, slot, widget, options, loaded) => {
  if (command === 'removeWidget') return slot?.replaceChildren();
  const pitch = Object.assign(document.createElement('span'), { className: 'statistics' });
  const text = document.createElement('span');
  pitch.dataset.widget = widget;
  text.textContent = 'Estadísticas del partido';
  pitch.append(text);
  document.querySelector(slot).replaceChildren(pitch);
  loaded?.();
};
