/*
 * Checks the tickets that `drawTicket` builds for draws with and without a prize.
 */
import { drawTicket } from './receipt';

/**
 * Has no `Draw`, which is what makes `drawTicket` add a courtesy ticket.
 */
const info = {
  Id: '9',
  CreationDateString: '2027-03-05T09:07:00',
  ExternalTransactionId: '77',
  ServiceAmount: '5',
  PlayedAmount: '45',
  OwnedCards: '3,15,22',
  CasinoCards: '',
  Promotion: '10',
};

it('adds a courtesy ticket to a draw without a prize', () => {
  const ticket = drawTicket(info);
  // Splitting the empty `CasinoCards` gives one empty string, which must not become a number.
  expect(ticket).toMatchObject({ numbers: { own: ['3', '15', '22'], drawn: [] } });
  expect(ticket.facts).toContainEqual(['Premio', '$0']);
  expect(ticket.courtesy?.facts).toEqual([
    ['Referencia', '77'],
    ['Cortesía', '$10'],
  ]);
});

it('shows the prize of a draw', () => {
  // The empty date is invalid, so the ticket has none.
  const ticket = drawTicket({ ...info, Draw: '120', CreationDateString: '' });
  expect(ticket.facts).toContainEqual(['Premio', '$120']);
  expect([ticket.courtesy, ticket.date]).toEqual([undefined, undefined]);
});
