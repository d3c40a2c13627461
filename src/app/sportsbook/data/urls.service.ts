import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';

/** The addresses of the widgets that the page of an event frames. */
@Service()
export class UrlsService {
  readonly #globalVars = inject(GlobalVars);

  /** Suggests bets on the event; {0} in the template is the event, {1} the language. */
  getBetsenseUrl(nodeId: string): string | null {
    const { features, Idioma } = this.#globalVars;
    return fill(features.betsenseUrlTemplate, nodeId, Idioma);
  }

  getPlayerPropsWidgetUrl(nodeId: string): string | null {
    const { playerPropsEventUrl } = this.#globalVars.features;
    return playerPropsEventUrl ? fill(`${playerPropsEventUrl}{0}`, nodeId) : null;
  }
}

function fill(template: string | undefined, ...values: readonly string[]): string | null {
  if (!template) return null;
  return values.reduce(
    (text, value, index) => text.replace(`{${index}}`, () => encodeURIComponent(value)),
    template,
  );
}
