// Reports clicks on buttons to a same-origin parent page as tracking messages.
addEventListener('click', ({ target }) => {
  if (target.type === 'button')
    parent.postMessage([target.textContent, '1', '', 'Test', 'event'], location.origin);
});
