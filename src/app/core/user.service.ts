import { inject, Service } from '@angular/core';
import { catchError, concat, firstValueFrom, identity, map, noop, Observable, of } from 'rxjs';
import { bannerQuery } from './banner-lists';
import { BaseService, RequestFailed, type Outcome } from './http/base.service';
import { jsonpList } from './http/jsonp-list';
import { get, requestOf, background, type Operation } from './http/server-request';
import type { XmlElement } from './http/xml2json';
import { LogService } from './log.service';
import type { C_Banner } from './models/banner';
import type { C_UserCustomization } from './models/user';
import { addParameter } from './operations/account';
import type { StatusReply } from './operations/replies';
import { getFailCodes, setLanguageAndGetResources, setLanguageCode, type Texts } from './operations/texts';
import { stringFormat } from './string-format';

/** The text that a customer reads for a failure code. It ends with the code, for whoever helps him. */
interface FailureText {
  code: string;
  label: string;
}

/** The main client of the operator's servers: sends operations and explains their failures. */
@Service()
export class UserService extends BaseService {
  readonly #log = inject(LogService);

  errorList: FailureText[] = [];

  /**
   * Sends what somebody waits for, who tells the customer himself what has come of it. `send` raises an alert for a
   * request that fails; here only the end of the session and of the server's working hours are told.
   */
  async request<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    const { read = identity<unknown>, ...request } = requestOf(operation, this.globalVars);
    const readAnswer = (sent: unknown) => {
      if (isEmpty(sent)) throw new RequestFailed();
      return read(sent) as NonNullable<Reply>;
    };
    try {
      const reply = await firstValueFrom(this.send({ ...request, read: readAnswer }, this.handleEnd));
      return { state: 'answered', reply };
    } catch (failure) {
      return { state: failure instanceof RequestFailed && failure.hasEnded ? 'ended' : 'lost' };
    }
  }

  setErrorList(texts: Texts | null): void {
    this.errorList = Object.entries(texts ?? {}).map(([code, text]) => ({
      code,
      label: `${text}(${code})`,
    }));
  }

  /** What a customer reads for a failure code, such as 174 or "error174". Fails when the code has no text. */
  searchErrorCode(code: string | number): Promise<string> {
    return this.searchErrorCodeWithParams(code, []);
  }

  /** As `searchErrorCode`, with the failure's values in their places. */
  async searchErrorCodeWithParams(code: string | number, values: readonly unknown[]): Promise<string> {
    const key = keyOf(code);
    const text = `${await this.failureText(key, values)}(${key})`;
    this.#log.error(text, { code: key });
    return text;
  }

  /** The text without its code, where nothing has failed yet. */
  async failureText(key: string, values: readonly unknown[]): Promise<string> {
    if (!this.errorList.length) {
      const texts = await firstValueFrom(this.send(background(getFailCodes()))).catch(() => null);
      this.setErrorList(texts);
    }
    const label = this.errorList.find(({ code }) => code === key)?.label;
    if (!label) throw new Error('not found');
    return stringFormat(label.slice(0, -`(${key})`.length), values);
  }

  /** Texts and failure codes of a language, which the customer's session speaks from now on. */
  getLanguage(languageCode: string) {
    this.send(background(setLanguageCode(languageCode))).subscribe({ error: noop });
    return this.send(setLanguageAndGetResources(languageCode));
  }

  /** Keeps with the server which odds changes the customer accepts. */
  updateCustomizations(choice: C_UserCustomization): Observable<unknown> {
    const store = (name: keyof C_UserCustomization) => this.send(addParameter(name, choice[name]));
    return concat(store('AutoAcceptOddUpChanges'), store('AutoAcceptOddDownChanges'));
  }

  /**
   * Checks that nobody else has a user name, a telephone number, an e-mail address or a document. When the
   * server can't tell, the sign-up itself will.
   */
  checkDataAvailability(
    field: 'USUARIO' | 'TELEFONO' | 'CORREO' | 'NIF',
    value: string,
  ): Observable<{ validUnique: 'notValid' } | null> {
    const address = this.addressOf(get('main', 'Account/CheckDataAvailability', { field, value }));
    return this.http.get<StatusReply | null>(address).pipe(
      map((reply) => (reply?.status === 'ok' ? null : ({ validUnique: 'notValid' } as const))),
      catchError(() => of(null)),
    );
  }

  /** The banners of a list that have a picture. */
  getBanners(sharepointImagesList = ''): Observable<C_Banner[]> {
    const { user, licenseType } = this.globalVars;
    const request = get('banners', '', bannerQuery(sharepointImagesList, licenseType, !user.logged));
    return jsonpList(this.http, this.addressOf(request)).pipe(map(bannersOf));
  }
}

const keyOf = (code: string | number) => (String(code).includes('error') ? String(code) : `error${code}`);

function bannersOf({ banners }: XmlElement): C_Banner[] {
  const { banner = [] } = banners as XmlElement;
  return [banner]
    .flat()
    .map((element) => element as Record<string, string>)
    .filter((element) => element['@imagen'])
    .map((element) => ({
      Imagen: element['@imagen'],
      Url: element['@url'],
      Cid: element['@cid'],
      Target: element['@target'],
    }));
}

/** Nothing, or a record without a word in it. */
function isEmpty(sent: unknown): boolean {
  return sent === null || (typeof sent === 'object' && !Array.isArray(sent) && !Object.keys(sent!).length);
}
