/*
 * Tests deposits, withdrawals, card transfers and registration by sending requests as a visitor
 * and reading the balance afterwards. Each test calls customer, which creates a separate world, so
 * no payment or limit carries over to another test. A payment usually takes two steps: a request
 * gives a transaction id, and a second request with that id pays or cancels it. Many of the
 * expected numbers start from the 250 that lucia has in her account.
 */
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

interface Result {
  success: boolean;
  transactionId: string;
  errCode?: number;
  errorParameters?: string[];
}

/**
 * Without arguments it logs in lucia under the licence 'nacional'. The balance is a function
 * because it has to be requested again after each step.
 */
function customer(name = 'lucia', licence = 'nacional') {
  const clock = { passed: 0 };
  const visitor = new Visitor(
    new World({ licence, now: '2027-03-10T18:00:00Z', elapsed: () => clock.passed }),
  );
  visitor.login(name);
  const pay = (path: string, method = 'GET') => visitor.call<Result>(method, `/TransactionApi/${path}`);
  const balance = () => visitor.get<{ balance: number }>('account/refreshbalance').balance;
  return { visitor, clock, pay, balance };
}

describe('the cashier', () => {
  it('adds a deposit to the balance once, when the provider has received the payment', () => {
    const { visitor, pay, balance } = customer();
    const { transactionId } = pay('Payments/GetEpgPaymentCard?amount=20');
    expect(balance()).toBe(250);
    // The provider reports the same payment twice, but the balance rises only from 250 to 270.
    for (let times = 0; times < 2; times += 1) visitor.call('POST', `/provider/${transactionId}/pay`);
    expect(balance()).toBe(270);
  });

  it('applies the deposit limits of the customer', () => {
    const { visitor, pay } = customer();
    visitor.get('account/ChangeLimits?newAmountDay=30&newAmountWeek=100&newAmountMonth=500');
    // This deposit counts towards the day's limit although the provider has not received it yet.
    // Of the 30 allowed, 5 remain, which is the '5€' in the next refusal.
    expect(pay('Payments/GetPaySafeCard?amount=25').success).toBe(true);
    const refused = { success: false, errCode: 171, errorParameters: ['diario', '5€'] };
    expect(pay('Payments/GetPaySafeCard?amount=25')).toMatchObject(refused);
  });

  it('subtracts a withdrawal from the balance, and adds it again when it is cancelled', () => {
    const { pay, balance } = customer();
    const { transactionId } = pay('Payments/CreatePayment?nombre=lucia&cantidad=40');
    expect([balance(), pay('Payments/CheckPayment').transactionId]).toEqual([210, transactionId]);
    const cancel = () => pay(`Payments/CancelTransaction?id=${transactionId}`).success;
    // The second cancellation fails. Otherwise the 40 would come back twice and the balance would
    // be 290.
    expect([cancel(), cancel(), balance()]).toEqual([true, false, 250]);
  });

  it('exports the payments of a year as a table', () => {
    const { visitor } = customer();
    const file = (year: string) =>
      visitor.call<string>('GET', `/TransactionApi/History/GetBalanceHistoryFile?year=${year}`).split('\r\n');
    // The rows run from the newest to the oldest, and a withdrawal has a minus sign.
    expect(file('2027')).toEqual([
      'Fecha;Referencia;Método;Importe',
      '2027-03-07;7200000000;Tarjeta;50',
      '2027-03-01;7200000001;Transferencia;-80',
      '2027-02-22;7200000002;PayPal;100',
      '2027-01-28;7200000004;Local;30',
    ]);
    // A year without payments still gives the heading, so the file has one line.
    expect(file('2026')).toHaveLength(1);
  });

  // An undefined code in the last column means that the request must succeed. The 251 is one more
  // than lucia's balance. The Mexican cases differ only in the phone number, so the number alone
  // decides between refusal and success.
  it.each([
    ['mateo', 'nacional', 'Payments/CreateHalCashPayment?amt=2', 174],
    ['lucia', 'nacional', 'Payments/CreateHalCashPayment?amt=251', 173],
    ['lucia', 'nacional', 'Payments/CreateHalCashPayment?amt=-5', 172],
    ['lucia', 'nacional', 'Payments/CreateHalCashPayment?amt=20&phonenumber=00034000', 2213],
    ['lucia', 'mexico', 'Payments/CreateHalCashPayment?amt=200&phonenumber=600111222', 2213],
    ['lucia', 'mexico', 'Payments/CreateHalCashPayment?amt=200&phonenumber=000340005512345678', undefined],
    ['lucia', 'nacional', 'coinspaid/withdrawals/create/20', 2214],
  ])('replies to %s in %s, on %s, with the error code %s', (name, licence, path, errCode) => {
    const reply = customer(name, licence).pay(path);
    expect([reply.success, reply.errCode]).toEqual([!errCode, errCode]);
  });

  it('requires the conditions in Colombia first, then applies the refusals of the control API', () => {
    const { visitor, pay } = customer('lucia', 'colombia');
    const path = 'Payments/GetPayValidaPaymentCash?amount=20000&payValidaMethod=baloto';
    // The refusals are used up one per request: 0 lets a payment through, 2212 refuses the next
    // one, and then the list is empty. The request that fails for the missing conditions must not
    // use an entry, or the later codes would move forward by one place.
    visitor.world.patch({ refusals: [0, 2212], customer: { depositConditions: false } }, visitor.session);
    const word = '&acceptColombiaConditions=true';
    const codes = ['', word, word, word].map((more) => pay(path + more).errCode);
    expect(codes).toEqual([4577, undefined, 2212, undefined]);
  });

  it('lets the customer decide in the shop how much to deposit with a code', () => {
    const { visitor, pay, balance } = customer();
    const { transactionId } = pay('Payments/CreateDeposit?nombre=lucia');
    expect(visitor.call<string>('GET', '/provider/counter')).toContain(transactionId);
    // The request for the code had no amount, so the amount comes with the payment: 250 + 35 =
    // 285.
    visitor.call('POST', `/provider/${transactionId}/pay`, 'amount=35');
    expect(balance()).toBe(285);
  });

  it('transfers money to the loyalty card, and locks the card after three wrong PINs', () => {
    const { visitor, balance } = customer();
    const move = (pin: string) =>
      visitor.call('POST', `/TransactionApi/TolvanCard/AddBalanceToCard?pin=${pin}&amount=50`).success;
    // The first move succeeds, three wrong PINs follow, and the last move fails although its PIN
    // is right, because the card is locked by then.
    expect([move('1234'), move('1'), move('2'), move('3'), move('1234')]).toEqual([
      true,
      false,
      false,
      false,
      false,
    ]);
    expect(balance()).toBe(200);
    // Only the first transfer of 50 went through, so the card had 35 before it.
    expect(visitor.call('POST', '/tvexonline/TolvanCard/GetClientCardBalance')).toMatchObject({
      cardBalance: 85,
      state: 'Bloqueada',
    });
  });

  it('stores the passport of a new customer who lives abroad', () => {
    const { visitor } = customer();
    const form = { NombreUsuario: 'Ines', Password: 'secreto1', Direccion_Correo: 'ines@correo.example' };
    // The document type is sent as a number and comes back as a word, and the document number
    // comes back as the NIF.
    const passport = { TipoDocumento: 754310002, NumeroDocumento: 'PA123456' };
    visitor.call('POST', '/tvexonline/account/registersiebel', { ...form, ...passport });
    // There is no login in between: registration itself must have made the new customer the one of
    // the session.
    const data = visitor.call('GET', '/UserServiceApi/player/GetUserData');
    expect(data).toMatchObject({ TipoDocumento: 'Pasaporte', NIF: 'PA123456' });
  });

  it('opens an account that can withdraw only after its documents have been reviewed', () => {
    const { visitor, clock, pay } = customer();
    const form = {
      NombreUsuario: 'Vera',
      Password: 'secreto1',
      NIF: '12345678Z',
      Direccion_Correo: 'vera@correo.example',
    };
    const register = () => visitor.call('POST', '/tvexonline/account/registersiebel', form).status;
    // Sending the same form again must not open a second account.
    expect([register(), register()]).toEqual(['OK', 'ko']);
    expect(visitor.get('account/GetCurrentUser')).toMatchObject({ username: 'vera', balance: 0 });
    // The balance is 0, so the code shows which check comes first. While the documents are missing
    // it is 174; after the review it is 173, the same code as for an amount above the balance.
    expect(pay('Payments/CreateHalCashPayment?amt=1').errCode).toBe(174);
    // Two uploads that differ only in the face, as both are needed for the document.
    for (const face of [754310000, 754310001])
      visitor.call('POST', '/tvexonline/Account/AddDocVerification', {
        type: 754310000,
        face,
        doc: 'picture',
        docName: 'dni',
      });
    // Two minutes on the world's clock are enough for the review to be over.
    clock.passed = 120_000;
    visitor.call('GET', '/checkreceivemailmvc/home/GetDocVerifications');
    expect(pay('Payments/CreateHalCashPayment?amt=1').errCode).toBe(173);
    // The form did not allow advertising by SMS.
    expect(visitor.world.customers.at(-1)!.communications).toMatchObject({ allowSendSMS: false });
  });
});
