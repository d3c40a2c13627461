/** Selects the text of a field that has got the focus, so that typing replaces it. */
export function selectText({ target }: Event): void {
  const field = target as HTMLInputElement;
  field.select();
  // Safari clears the selection at the end of the click that has focused the field.
  if (field.matches(':active'))
    field.addEventListener('mouseup', (event) => event.preventDefault(), { once: true });
}
