/*
 * Checks the readers of payment results from frame messages, return links and result pages, by
 * tables of inputs with the results expected. The inputs share one set of facts and vary the
 * spelling of the transaction's id, the types of the values and their encoding.
 */
import { Page, type PageParams } from '../platform/page';
import { resultFromMessage, resultFromLink, resultFromPage } from './payment-result';

const facts = { amount: 25, isFirstDeposit: 'True', paymentMethod: 754310003 };
/**
 * The number 25 must become text and 'True' a boolean, while a numeric payment method stays a
 * number.
 */
const success = {
  kind: 'deposit',
  success: true,
  idTransaction: '77',
  amount: '25',
  isFirstDeposit: true,
  paymentMethod: 754310003,
};

// 'toString' exists on every plain object, so this row fails if the page is looked up among
// inherited properties, too.
it.each([
  [{ page: 'transactionOK', idTransiction: 77, ...facts }, success],
  [
    { page: 'transactionKO', error: 'No (error174)' },
    { kind: 'deposit', success: false, error: 'No (error174)' },
  ],
  [{ page: 'transactioWidthDrawnKO' }, { kind: 'withdrawal', success: false, error: '' }],
  [{ page: 'toString' }, undefined],
  ['ready', undefined],
  [null, undefined],
])('reads the result from the message %o: %o', (message, result) => {
  expect(resultFromMessage(message)).toEqual(result);
});

// '100%' is malformed percent-encoding and must come through unchanged instead of throwing.
it.each([
  [
    { result: 'SUCCESS', idTransaction: '77', ...facts },
    { ...success, paymentMethod: '754310003' },
  ],
  [
    { result: 'error', error: 'Pago%20rechazado' },
    { kind: 'deposit', success: false, error: 'Pago rechazado' },
  ],
  [
    { result: 'error', error: '100%' },
    { kind: 'deposit', success: false, error: '100%' },
  ],
  [{ section: 'deposit' }, undefined],
])('reads the result from the link parameters %o: %o', (query, result) => {
  expect(resultFromLink(query)).toEqual(result);
});

// Encoded text and a plain number must both give the text '25.5'.
it.each([
  [
    { item: { idTransiction: '77', amount: '25%2E5', isFirstDeposit: 'TRUE', paymentStatus: 'APPROVED' } },
    '25.5',
  ],
  [{ idTransiction: '77', amount: 25.5, isFirstDeposit: true, paymentStatus: 'APPROVED' }, '25.5'],
])('reads the result from the page parameters %o', (params, amount) => {
  const page = new Page<PageParams>('DepositPaymentOkPage', params, () => Promise.resolve());
  expect(resultFromPage({ kind: 'deposit', success: true }, page)).toMatchObject({
    ...{ idTransaction: '77', amount, isFirstDeposit: true, paymentMethod: '', paymentStatus: 'APPROVED' },
  });
});
