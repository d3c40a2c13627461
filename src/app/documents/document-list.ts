import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { isSpanish } from '../core/licence';
import { NativeService } from '../core/native.service';
import { Texts } from '../core/texts';
import { TranslatePipe } from '../core/translate-pipe';
import { GetDocVerifications, type DocVerificationRecord } from './document-operations';
import { getUserData, type PersonalData } from '../core/operations/profile';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { NativePlatform } from '../platform/native-platform';
import { whileShown } from '../platform/shown';
import { CaptureRequirements } from './capture-requirements';
import { CsDocumentItem } from './cs-document-item';
import { CsVerificationItem } from './cs-verification-item';
import {
  documentFace,
  documentState,
  documentType,
  belongsTo,
  typeNames,
  type DocumentSlot,
} from './document-kinds';
import { DocumentExplanation } from './document-explanation';
import type { DocumentOptions } from './document-options';
import { DocumentUploads } from './document-uploads';

/** The customer's documents and their states, with buttons for sending further ones. */
@Component({
  selector: 'document-list',
  imports: [CsDocumentItem, CsVerificationItem, TranslatePipe],
  providers: [DocumentExplanation],
  template: `
    <h2>{{ 'photosMovVer' | translate }}</h2>
    <button type="button" class="text-button" (click)="explanation.show(options().continuesOnPhone)">
      {{ 'veridoc_info' | translate }}
    </button>
    @for (slot of slots(); track slot.name) {
      <section class="card rows">
        <cs-document-item
          [document]="slot.name"
          [verificationType]="slot.type === capture"
          [urgent]="slot.type === capture && lacksProfession()"
          (navigate)="start(slot)"
        />
        @for (doc of slot.records; track $index) {
          <cs-verification-item
            [doc]="doc"
            [name]="options().showsRecordNames ? typeNames[slot.type] : undefined"
          />
        }
      </section>
    } @empty {
      @for (place of [1, 2, 3]; track place) {
        <div class="skeleton"></div>
      }
    }
    <input #fileInput type="file" accept="image/*" hidden (change)="upload(fileInput.files?.[0])" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
    }

    .text-button {
      margin-top: calc(-1 * var(--gap-3));
    }

    .skeleton {
      height: 64px;
    }
  `,
})
export class DocumentList implements OnInit {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #uploads = inject(DocumentUploads);
  readonly #requirements = inject(CaptureRequirements);
  protected readonly explanation = inject(DocumentExplanation);

  readonly options = input.required<DocumentOptions>();
  /** The customer has to complete the profile first. */
  readonly profile = output();
  /** The camera has to be opened for the identity document and the customer's face. */
  readonly camera = output();

  private readonly fileInput = viewChild.required<ElementRef<HTMLInputElement>>('fileInput');

  protected readonly capture = documentType.capture;
  protected readonly typeNames = typeNames;
  protected readonly lacksProfession = signal(false);
  readonly #records = signal<readonly DocVerificationRecord[]>([]);
  /** Undefined until loaded. The type of the identity document decides which slots are shown. */
  readonly #customer = signal<Partial<PersonalData> | undefined>(undefined);
  readonly #captures = computed(() =>
    this.#records()
      .filter(({ tlv_type }) => tlv_type === documentType.capture)
      .map(({ statuscode }) => statuscode),
  );

  protected readonly slots = computed(() => {
    const customer = this.#customer();
    return (
      customer &&
      this.#slotsOf(customer).map((slot) => ({
        ...slot,
        records: this.#records().filter((record) => belongsTo(slot, record)),
      }))
    );
  });

  #selectedSlot?: DocumentSlot;

  constructor() {
    const hasCapture = this.#globalVars.features.VeridasDocumentVerificationEnabled ?? false;
    inject(TrackingService).event('Veridas', {
      second: 'Loading DocumentVerificationPage',
      description: `Veridas=${hasCapture}&Native=${inject(NativePlatform).isPluginShell}`,
    });
    const native = inject(NativeService);
    whileShown(() => {
      native.checkEnableCameraDevice((enabled) => {
        if (!enabled) void this.#utils.showMsg(this.#texts.of('cameraApp'), this.#texts.of('cameraApp2'));
      });
      this.load();
    });
  }

  ngOnInit(): void {
    const { loadsCustomer, highlightsMissingProfession } = this.options();
    if (loadsCustomer && isSpanish(this.#globalVars.licenseType)) this.#loadCustomer();
    else this.#customer.set({});
    if (highlightsMissingProfession) void this.#checkProfession();
  }

  /** Loads the states of the documents. If the request fails, the previous states stay. */
  load(): void {
    this.#users.send(GetDocVerifications()).subscribe({
      next: ({ success, records }) => success && this.#records.set(records),
      error: noop,
    });
  }

  async #checkProfession(): Promise<void> {
    if (!this.#globalVars.features.VeridasDocumentVerificationEnabled) return;
    try {
      this.lacksProfession.set(await this.#requirements.lacksProfession());
    } catch {
      void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
    }
  }

  #loadCustomer(): void {
    this.#users.send(getUserData).subscribe({
      next: (data) => this.#customer.set(data ?? {}),
      error: () => {
        this.#customer.set({});
        void this.#utils.showError(this.#texts.of('m_menu_serverFail'));
      },
    });
  }

  protected start(slot: DocumentSlot): void {
    if (slot.type === documentType.capture) {
      const actions = { capture: () => this.camera.emit(), profile: () => this.profile.emit() };
      return void this.#requirements.check(
        this.options().allowsRepeatedCapture ? [] : this.#captures(),
        actions,
      );
    }
    if (this.options().canBeBlocked && this.#globalVars.features.enableVerificationMessage) {
      const message = {
        header: 'verificationMessage2',
        message: 'verificationMessage',
        ok: 'close',
      } as const;
      return void this.#prompts.confirm(message);
    }
    this.#selectedSlot = slot;
    const { nativeElement: input } = this.fileInput();
    // Browsers send no `change` event for the same file unless the value has been cleared.
    input.value = '';
    input.click();
  }

  protected upload(file: File | undefined): void {
    if (file) void this.#uploads.confirmAndSend(file, this.#selectedSlot!, () => this.load());
  }

  #slotsOf({ TipoDocumento, NIF = '' }: Partial<PersonalData>): DocumentSlot[] {
    const { licenseType, features } = this.#globalVars;
    const { identityName, bankName, offersCapture } = this.options();
    const name = this.#texts.ofAny(identityName(licenseType, TipoDocumento));
    const { front, back } = documentFace;
    const { identity, bank, other, capture } = documentType;
    const rejected = this.#captures().filter((state) => state === documentState.rejected).length;
    return [
      ...(features.VeridasDocumentVerificationEnabled && offersCapture(TipoDocumento, rejected)
        ? [{ name: `${name} ${NIF}`.trim(), type: capture, face: front }]
        : [
            { name: `${name} ${this.#texts.of('Anverso')}`, type: identity, face: front },
            { name: `${name} ${this.#texts.of('Reverso')}`, type: identity, face: back },
          ]),
      { name: bankName(licenseType), type: bank, face: front },
      { name: this.#texts.of('OtherDoc'), type: other, face: front },
    ];
  }
}
