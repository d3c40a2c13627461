/*
 * Checks that a stored profession takes the right form fields, and that sending the form back
 * fills both server fields.
 */
import { NO_PROFESSION, professionForForm, professionForServer, professionOptions } from './profession';

describe('profession', () => {
  const options = professionOptions('Comercio;Sanidad');

  it.each([
    { stored: ['Sanidad', 'Sanidad'], shown: ['Sanidad', ''], sent: ['Sanidad', ''] },
    { stored: ['Luthier', ''], shown: [NO_PROFESSION, 'Luthier'], sent: ['Luthier', 'Luthier'] },
    { stored: ['', 'Luthier'], shown: [NO_PROFESSION, 'Luthier'], sent: ['Luthier', 'Luthier'] },
    { stored: ['', ''], shown: ['', ''], sent: ['', ''] },
  ])('$stored is shown as $shown and sent as $sent', ({ stored, shown, sent }) => {
    // Object.values follows the order of the keys in the returned literals, so shown and sent put
    // Profesion before Otra.
    const form = professionForForm({ Profesion: stored[0], Otra: stored[1] }, options);
    expect(Object.values(form)).toEqual(shown);
    expect(Object.values(professionForServer(form))).toEqual(sent);
  });
});
