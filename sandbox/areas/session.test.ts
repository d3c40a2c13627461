/*
 * Checks which accounts can log in, what a refused login answers and which steps lift a refusal. A
 * Visitor sends the requests to a simulated World, and its session lasts through the test. The
 * order of calls therefore matters: a required step comes first, and the login after it shows its
 * effect.
 */
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

describe('a login', () => {
  it.each([
    ['lucia', { status: 'ok', selfexclusion: false, limitsexpired: false }],
    ['bruno', { errorCode: 143 }],
    ['hugo', { errorCode: 112 }],
    ['nuria', { status: 'newtermsandconditions', license: 'Nacional' }],
    ['pablo', { status: 'Newprivacepolitics', license: 'Nacional' }],
    ['irene', { status: 'ok', selfexclusion: true }],
    ['sergio', { status: 'ok', limitsexpired: true }],
  ])('of %s answers %o', (name, reply) => {
    const visitor = new Visitor();
    expect(visitor.login(name)).toMatchObject(reply);
    const { status } = visitor.get('account/GetCurrentUser');
    // A session exists only after a reply with status 'ok'. Nuria's reply has another status and
    // Bruno's expected reply has none, so both must get 'ko' here.
    expect(status).toBe('status' in reply && reply.status === 'ok' ? 'ok' : 'ko');
  });

  it('succeeds after the required step: a new password, or accepted terms', () => {
    const visitor = new Visitor();
    const picture = visitor.get<string>('/ViewTicket/CaptchaImage');
    // The lookahead takes the five digits directly before the closing text tag, so numbers in the
    // picture's attributes are not taken for the code.
    const digits = /\d{5}(?=<\/text>)/.exec(picture)?.[0];
    expect(visitor.get('Account/ForgotPassword?userName=bruno&captcha=1')).toMatchObject({
      errCode: 'CaptchaFailure',
    });
    visitor.get(`Account/ForgotPassword?userName=bruno&captcha=${digits}`);
    visitor.get('account/UpdateTermsAndConditions?login=nuria');
    visitor.get('account/UpdatePrivacePolitics?login=pablo');
    for (const name of ['bruno', 'nuria', 'pablo'])
      expect(visitor.login(name)).toMatchObject({ status: 'ok' });
  });

  it('moves a Madrid account to the national licence after its required steps', () => {
    const visitor = new Visitor(new World({ licence: 'madrid' }));
    const step = (name: string) => visitor.call('GET', `/checkreceivemailmvc/MadridMigrator/${name}`);
    expect(visitor.login('marta')).toMatchObject({ userRegionAux: 1 });
    expect(step('MigrateMadridUser')).toEqual({ success: false, action: 1 });
    step('AcceptTandC');
    // The refusals come in a fixed order: action 1 until the terms are accepted, then 3 until the
    // document is added.
    expect(step('MigrateMadridUser')).toEqual({ success: false, action: 3 });
    step('AddDocIdAndType?docNumber=12345678Z&docType=1');
    expect(step('MigrateMadridUser')).toMatchObject({ success: true });
    expect(visitor.login('marta')).toMatchObject({ userRegionAux: 0 });
  });
});
