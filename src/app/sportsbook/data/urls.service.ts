import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';

/** The addresses of the external widgets on the page of an event. */
@Service()
export class UrlsService {
  readonly #globalVars = inject(GlobalVars);

  /** The widget that suggests bets on the event. In the template, {0} is the event and {1} the language. */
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
