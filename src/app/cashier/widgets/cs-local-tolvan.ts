import { Component, computed, inject, input, output } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { generateBarcode } from '../../core/barcode';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import type { ShopCode } from '../withdrawals/shop-code';

/** The code that a customer shows at the counter of a shop, to pay in or to be paid out. */
@Component({
  selector: 'cs-local-tolvan',
  imports: [ParseMoney, ClickGuardDirective, TranslatePipe],
  templateUrl: './cs-local-tolvan.html',
  styleUrls: ['./cs-local-tolvan.css', '../../ui/barcode.css'],
})
export class CsLocalTolvan {
  readonly #sanitizer = inject(DomSanitizer);
  readonly #texts = inject(Texts);
  protected readonly globalVars = inject(GlobalVars);

  /** Nothing while it is on its way. */
  readonly code = input.required<string | undefined>();
  /** What the shop pays out; without it the customer pays in. */
  readonly withdrawal = input<ShopCode>();
  /** The server has set the amount: there is nothing to cancel. */
  readonly fixed = input(inject(GlobalVars).licenseType === LicenseType.Mexico);
  readonly openTolvanLocals = output();
  readonly cancelLocalCode = output();

  /** Drawn here, from characters that the code may hold. */
  protected readonly barcode = computed(() =>
    this.#sanitizer.bypassSecurityTrustHtml(generateBarcode(this.code() ?? '', this.#texts.of('barcode'))),
  );
  /** What to do, and at which step the shops are found. */
  protected readonly steps = computed((): { readonly texts: readonly TextKey[]; readonly shops: number } => {
    if (!this.withdrawal()) return { texts: ['tDepLoc0', 'tDepLoc2', 'tDepLoc3'], shops: 0 };
    return this.fixed()
      ? { texts: ['v2_tCobLoc2', 'v2_tCobLoc3', 'tCobLoc3', 'tCobLoc4'], shops: 0 }
      : { texts: ['tCobLoc1', 'tCobLoc2', 'tCobLoc3', 'tCobLoc4'], shops: 1 };
  });
}
