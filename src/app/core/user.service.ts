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
import { reportException } from './report-exception';
import { stringFormat } from './string-format';

/** The text for an error code. It ends with the code, so that the customer service can recognise the error. */
interface FailureText {
  code: string;
  label: string;
}

/** The main client of the operator's servers: sends operations and translates their error codes. */
@Service()
export class UserService extends BaseService {
  readonly #log = inject(LogService);

  errorList: FailureText[] = [];

  /**
   * Sends a request whose caller shows the result, also a failure. Unlike `send`, a failure shows no alert, except at the
   * end of the session and during maintenance.
   */
  async request<Reply>(operation: Operation<Reply>): Promise<Outcome<NonNullable<Reply>>> {
    const { read = identity<unknown>, ...request } = requestOf(operation, this.globalVars);
    const readReply = (reply: unknown) => {
      if (isEmpty(reply)) throw new RequestFailed();
      return read(reply) as NonNullable<Reply>;
    };
    try {
      const reply = await firstValueFrom(this.send({ ...request, read: readReply }, this.handleEnd));
      return { state: 'answered', reply };
    } catch (error) {
      reportException(error);
      return { state: error instanceof RequestFailed && error.hasEnded ? 'ended' : 'lost' };
    }
  }

  setErrorList(texts: Texts | null): void {
    this.errorList = Object.entries(texts ?? {}).map(([code, text]) => ({
      code,
      label: `${text}(${code})`,
    }));
  }

  /** Resolves to the text for an error code, such as 174 or "error174". Rejects if the code has no text. */
  searchErrorCode(code: string | number): Promise<string> {
    return this.searchErrorCodeWithParams(code, []);
  }

  /** Like `searchErrorCode`, with values for the placeholders of the text. */
  async searchErrorCodeWithParams(code: string | number, values: readonly unknown[]): Promise<string> {
    const key = keyOf(code);
    const text = await this.failureText(key, values);
    this.#log.error(text, { code: key });
    return text;
  }

  /** Like `searchErrorCodeWithParams`, but logs nothing: for texts that are loaded before an error occurs. */
  async failureText(key: string, values: readonly unknown[]): Promise<string> {
    if (!this.errorList.length) {
      const texts = await firstValueFrom(this.send(background(getFailCodes()))).catch(() => null);
      this.setErrorList(texts);
    }
    const label = this.errorList.find(({ code }) => code === key)?.label;
    if (!label) throw new Error('not found');
    return stringFormat(label, values);
  }

  /** Loads the texts and error codes of a language, and sets the language of the server's session. */
  getLanguage(languageCode: string) {
    this.send(background(setLanguageCode(languageCode))).subscribe({ error: noop });
    return this.send(setLanguageAndGetResources(languageCode));
  }

  /** Stores on the server which odds changes the customer accepts. */
  updateCustomizations(choice: C_UserCustomization): Observable<unknown> {
    const store = (name: keyof C_UserCustomization) => this.send(addParameter(name, choice[name]));
    return concat(store('AutoAcceptOddUpChanges'), store('AutoAcceptOddDownChanges'));
  }

  /**
   * Checks that no other customer has this user name, telephone number, e-mail address or document. Without a reply the
   * value counts as valid, because the server checks it again at the sign-up.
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

  /** Loads a banner list, without the entries that have no picture. */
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

/** Whether the reply is null or an empty object. An empty array is a valid reply. */
function isEmpty(reply: unknown): boolean {
  return (
    reply === null || (typeof reply === 'object' && !Array.isArray(reply) && !Object.keys(reply!).length)
  );
}
