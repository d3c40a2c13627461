/*
 * Collects the address, issuing community and PIN for a card sent by post, and sends the order. On
 * opening, it loads the profile and then the allowed regions, and fills in fields that are still
 * empty. After an accepted order it updates the shared user, empties the form, publishes a refresh
 * and shows the result. A failed load leaves the remaining fields for the customer to fill in.
 */
import { Component, inject, signal } from '@angular/core';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { getUserData } from '../../core/operations/profile';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { FieldError } from '../../ui/field-error/field-error';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import type { Choice } from '../../ui/radio-list/radio-list';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { SelectField } from '../../ui/select-field/select-field';
import { TextField } from '../../ui/text-field/text-field';
import { CardForm, cardForm } from '../card-form';
import { createCardRequest, getAllowedRegions } from '../card-operations';
import { CardRequests, newCardRefusalActions } from '../card-requests';
import { CardTerms } from '../card-terms';
import { communities, communityAt, type Community } from './communities';
import { emptyOrder, orderRules, type Order } from './order-rules';

/** The form to order a card by post. */
@Component({
  selector: 'card-request-form-page',
  imports: [
    CardForm,
    CardTerms,
    FieldError,
    PageLayout,
    PasswordField,
    SelectField,
    TextField,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './card-request-form-page.html',
  styleUrl: '../card-pages.css',
})
export class CardRequestFormPage {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #page = injectPage();
  readonly #requests = inject(CardRequests);
  readonly #texts = inject(Texts);

  /** The communities that send cards by post. */
  protected readonly issuers = signal<readonly Choice<string>[]>([]);
  /**
   * Address choices use `nameCode`, such as 'madrid', while issuer choices use `code`, such as
   * '13'. The two values aren't interchangeable in the request.
   */
  protected readonly addresses = communities.map(({ nameCode, label }) => ({ value: nameCode, name: label }));
  protected readonly myForm = cardForm(emptyOrder, orderRules, (order) => this.#doSendForm(order));

  constructor() {
    void this.#fillIn();
  }

  /** Fills in the customer's known data. Fields that the customer has already edited stay unchanged. */
  async #fillIn(): Promise<void> {
    const data = await this.#requests.send(getUserData);
    if (!data) return;
    const { Nombre, PrimerApellido, SegundoApellido, CodigoPostal } = data;
    // Leaves out missing names, so that no extra spaces appear between the others.
    const nombre = [Nombre, PrimerApellido, SegundoApellido].filter(Boolean).join(' ');
    this.#fill({ nombre, cp: String(CodigoPostal ?? '') });
    // Reads the field and not the profile, because a postal code that the customer typed takes
    // precedence. With '28012' the address gets 'madrid'.
    const home = communityAt(this.myForm.cp().value());
    this.#fill({ provincia: home?.nameCode });

    const allowed = await this.#requests.send(getAllowedRegions());
    if (!allowed) return;
    // `filter` makes a new array, so sorting it leaves the shared `communities` in their order.
    const issuers = communities.filter(({ nameCode }) => allowed.includes(nameCode)).sort(byLabel);
    this.issuers.set(issuers.map(({ code, label }) => ({ value: code, name: label })));
    // Finds `home` by identity, which works because both come from the same `communities` objects.
    // If the home community doesn't issue cards by post, no issuer is preselected.
    if (home && issuers.includes(home)) this.#fill({ comunidadTarjeta: home.code });
  }

  #fill(known: Partial<Record<'nombre' | 'cp' | 'provincia' | 'comunidadTarjeta', string>>): void {
    // An undefined value becomes an empty string. Known data goes into a field only while it is
    // empty, since the customer may type during the requests.
    for (const [name, value = ''] of Object.entries(known))
      this.myForm[name as keyof typeof known]().value.update((typed) => typed || value);
  }

  async #doSendForm(order: Order): Promise<void> {
    const { ciudad, provincia, calle, piso, cp, comunidadTarjeta, newPin } = order;
    const request = createCardRequest({
      city: ciudad,
      state: provincia,
      ad1: calle,
      ad2: piso,
      postalCode: cp,
      cardregion: comunidadTarjeta,
      pin: newPin,
    });
    // Taken before the request, so that the reply updates the card of the customer who ordered,
    // even if the user changes meanwhile.
    const { tolvanCard } = this.#globalVars.user;
    // A customer who orders a card has none yet, so any card shows that the order was accepted.
    const options = { actions: newCardRefusalActions, isAppliedTo: () => true };
    const reply = await this.#requests.change(request, 'GetCardrequestingError', options);
    if (!reply) return;
    tolvanCard.active = true;
    // The reply may lack a number. The card then counts as active and keeps the number it had.
    if (reply.cardNumber) tolvanCard.cardNumber = reply.cardNumber;
    // Emptied, so that a customer who returns to this page can't order a second card by accident.
    this.myForm().reset(emptyOrder);
    this.#events.publish('card:refresh');
    const [text, header] = (['GetCardcodpostal', 'getcardpostaltit'] as const).map((key) =>
      this.#texts.of(key),
    );
    await this.#requests.showResult(this.#page, text, { header, nextPage: 'CardRequestOkPage' });
  }
}

/**
 * Compares UTF-16 code units, not by Spanish collation, so 'C. Valenciana' comes before
 * 'Cantabria'. Labels are unique, so equality needs no result of its own.
 */
const byLabel = (one: Community, other: Community) => (one.label < other.label ? -1 : 1);
