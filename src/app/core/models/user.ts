import type { LicenseType } from '../licence';
import { reactive } from '../reactive';

/** Which odds changes are accepted without a prompt. */
export class C_UserCustomization {
  readonly AutoAcceptOddUpChanges: boolean;
  readonly AutoAcceptOddDownChanges: boolean;

  /** The server sends both values as booleans or as the strings "true" and "false". */
  constructor(up: unknown, down: unknown) {
    this.AutoAcceptOddUpChanges = String(up) === 'true';
    this.AutoAcceptOddDownChanges = String(down) === 'true';
  }
}

export class LoyaltyCard {
  @reactive accessor active = false;
  @reactive accessor cardNumber: string | undefined;
  @reactive accessor balance: number | undefined;
}

/** The customer's session. A logout replaces this object, so that comparing it shows whether the session still lasts. */
export class C_User {
  @reactive accessor logged: boolean;
  @reactive accessor username: string | undefined;
  @reactive accessor balance = 0;
  @reactive accessor idWYB: number | undefined;
  @reactive accessor userRegion: LicenseType | undefined;

  @reactive accessor name: string | undefined;
  @reactive accessor surname: string | undefined;
  @reactive accessor surname2: string | undefined;
  @reactive accessor birthDay: string | undefined;
  @reactive accessor lastPassword: Date | string | undefined;
  @reactive accessor pendingSMSEmail = false;

  @reactive accessor playingSlots = false;
  @reactive accessor playingCasino = false;
  @reactive accessor pendingCountFreebets = 0;
  @reactive accessor customization = new C_UserCustomization(false, false);
  readonly tolvanCard = new LoyaltyCard();

  constructor(logged: boolean) {
    this.logged = logged;
  }
}
