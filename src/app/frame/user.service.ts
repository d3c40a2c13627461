import { Service } from '@angular/core';
import { noop } from 'rxjs';
import { BaseService } from './http/base.service';
import { setLanguageAndGetResources, setLanguageCode, type Texts } from './operations/texts';

/** The text that a customer reads for a failure code. It ends with the code, for whoever helps him. */
interface FailureText {
  code: string;
  label: string;
}

/** The main client of the operator's servers: sends operations and explains their failures. */
@Service()
export class UserService extends BaseService {
  errorList: FailureText[] = [];

  setErrorList(texts: Texts | null): void {
    this.errorList = Object.entries(texts ?? {}).map(([code, text]) => ({ code, label: `${text}(${code})` }));
  }

  /** Texts and failure codes of a language, which the customer's session speaks from now on. */
  getLanguage(languageCode: string) {
    this.send(setLanguageCode(languageCode)).subscribe({ error: noop });
    return this.send(setLanguageAndGetResources(languageCode));
  }
}
