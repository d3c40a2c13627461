/*
 * Shows the customer's data and saves the editable part of it. Loading keeps the server's complete
 * record, copies some of it into the shared user state and fills the form. Saving lays the form's
 * values over that record and sends the whole. The listed and the typed profession exclude each
 * other, and the handlers for the two fields keep it so.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, FormRoot, maxLength, required } from '@angular/forms/signals';
import { CustomerRequests } from '../../core/customer-requests';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import { isSpanish } from '../../core/licence';
import { getUserData, PersonalData, updateData } from '../../core/operations/profile';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { FieldError, showFirstError } from '../../ui/field-error/field-error';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { OffersConsent } from '../offers-consent';
import { AccountDocuments } from './account-documents';
import { NO_PROFESSION, professionForForm, professionForServer, professionOptions } from './profession';

/**
 * The form's value until the data has been loaded.
 */
const empty = { address: '', email: '', phone: '', Profesion: '', Otra: '', PersonPrp: false };

/** The customer's personal data. The customer can change only some of the fields. */
@Component({
  selector: 'personal-info-page',
  imports: [
    AccountDocuments,
    FieldError,
    FormField,
    FormRoot,
    PageLayout,
    TranslateAnyPipe,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './personal-info-page.html',
  styleUrls: ['./profile.css', './personal-info-page.css'],
})
export class PersonalInfoPage {
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #dates = inject(ExtractDatePipe);
  readonly #requests = inject(CustomerRequests);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly offers = inject(OffersConsent);

  protected readonly spanish = isSpanish(this.globalVars.licenseType);
  protected readonly professions = professionOptions(this.globalVars.features.ListOfProfesions);
  /** All data from the server. Updates send it back completely, including fields that are not shown. */
  protected readonly register = signal<Partial<PersonalData>>({});

  protected readonly myForm = form(
    signal(empty),
    (path) => {
      required(path.address, { message: 'v2_errorDirec' });
      maxLength(path.address, 255);
    },
    { submission: { action: () => this.#updateData(), onInvalid: showFirstError } },
  );

  /** Fields that only the operator's staff can change. A note says so when the customer clicks one. */
  protected readonly readonlyRows = [
    { label: 'pIMail' as const, field: this.myForm.email, isNoteShown: signal(false) },
    { label: 'pIMvl' as const, field: this.myForm.phone, isNoteShown: signal(false) },
  ];

  constructor() {
    inject(TrackingService).event('AccessToPersonalInf', { description: 'Acceder info personal' });
    void this.#loadUserData();
  }

  /**
   * Neither the empty value nor NO_PROFESSION counts as a choice.
   */
  protected readonly professionChosen = computed(
    () => ![NO_PROFESSION, ''].includes(this.myForm.Profesion().value()),
  );

  /** The customer either chooses a profession from the list or types one: each clears the other. */
  protected chooseProfession(): void {
    // Selecting NO_PROFESSION leaves a typed profession in place; only a real choice clears it.
    if (this.professionChosen()) this.myForm.Otra().value.set('');
  }

  protected writeProfession(): void {
    // Emptying the text does not touch the list, so a profession chosen there survives.
    if (this.myForm.Otra().value()) this.myForm.Profesion().value.set(NO_PROFESSION);
  }

  protected changePass(): void {
    this.globalVars.rootScope.gotoPage('ChangePasswordPage', {}, 'push');
  }

  async #loadUserData(): Promise<void> {
    const { user } = this.globalVars;
    const { state, reply: data } = await this.#users.request(getUserData);
    // A lost request is reported here without a reply. Other outcomes without data end silently on
    // the next line.
    if (state === 'lost') return this.#requests.showRefusal();
    if (!data) return;
    this.register.set(data);
    // The password rules read these fields from the shared user. Until they are set, a new
    // password is not checked against the name, surnames or birthday.
    user.name = data.Nombre;
    // The server's null becomes undefined, which the rules treat as unknown.
    user.surname = data.PrimerApellido ?? undefined;
    user.surname2 = data.SegundoApellido ?? undefined;
    user.birthDay = this.#dates.transform(data.FechaNacimiento, 'day');
    const { Profesion, Otra, PersonPrp, Direccion, Direccion_Correo, NumMovil } = data;
    // Replaces the whole form value, so input made before the reply arrives is lost. Null fields
    // become empty strings, and a PersonPrp other than true becomes false.
    this.myForm().value.set({
      address: Direccion ?? '',
      email: Direccion_Correo ?? '',
      phone: NumMovil ?? '',
      ...professionForForm({ Profesion: Profesion ?? '', Otra: Otra ?? '' }, this.professions),
      PersonPrp: PersonPrp === true,
    });
  }

  async #updateData(): Promise<void> {
    // The rest object holds the email and phone as well as Profesion and Otra.
    const { address, PersonPrp, ...profession } = this.myForm().value();
    // Later entries override earlier ones, so the form's address replaces the loaded one. For a
    // licence that is not Spanish, the last spread adds nothing, and the loaded profession and
    // PersonPrp go back unchanged.
    const data = {
      ...this.register(),
      Direccion: address,
      ...(this.spanish && { ...professionForServer(profession), PersonPrp }),
    };
    const reply = await this.#requests.send(updateData(data));
    // Without a reply the page stays as it is, with the customer's input.
    if (!reply) return;
    // The loaded record is not renewed after saving. The next update still sends the current
    // address, because the form's values are laid over the record each time.
    if (reply.status === 'ok') void this.#utils.showMsg(this.#texts.of('m_reg_updOk'));
    else await this.#requests.showRefusal(reply);
  }
}
