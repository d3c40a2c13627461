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

/** The code that the customer shows at a shop for a deposit or a withdrawal. */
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

  /** Undefined while the code is loading. */
  readonly code = input.required<string | undefined>();
  /** The withdrawal to show. Without it, the code is for a deposit. */
  readonly withdrawal = input<ShopCode>();
  /** The server has set the amount, so the code can't be cancelled. */
  readonly fixed = input(inject(GlobalVars).licenseType === LicenseType.Mexico);
  readonly openTolvanLocals = output();
  readonly cancelLocalCode = output();

  /** Safe to trust: `generateBarcode` creates the markup, which doesn't contain the text of the code. */
  protected readonly barcode = computed(() =>
    this.#sanitizer.bypassSecurityTrustHtml(generateBarcode(this.code() ?? '', this.#texts.of('barcode'))),
  );
  /** The instructions, and the index of the one with the link to the shops. */
  protected readonly steps = computed((): { readonly texts: readonly TextKey[]; readonly shops: number } => {
    if (!this.withdrawal()) return { texts: ['tDepLoc0', 'tDepLoc2', 'tDepLoc3'], shops: 0 };
    return this.fixed()
      ? { texts: ['v2_tCobLoc2', 'v2_tCobLoc3', 'tCobLoc3', 'tCobLoc4'], shops: 0 }
      : { texts: ['tCobLoc1', 'tCobLoc2', 'tCobLoc3', 'tCobLoc4'], shops: 1 };
  });
}
