/*
 * Checks who gets an answer from PlayerProps and what a visitor's messages lead to. Window
 * messages are imitated by plain objects that share one postMessage mock, and the token request
 * goes to a test server.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../frame/global-vars';
import { testServer } from '../frame/http/testing';
import { provideScreenFramework } from '../platform/screen-framework';
import { Access } from './access';
import { PlayerProps } from './player-props';

describe('PlayerProps', () => {
  const postMessage = vi.fn();
  const login = vi.fn();
  let server: HttpTestingController;
  let globalVars: GlobalVars;
  let playerProps: PlayerProps;

  const messageFrom = (origin: string) => ({ origin, source: { postMessage } }) as unknown as MessageEvent;
  const widget = messageFrom('https://props.test');

  beforeEach(() => {
    // The mocks outlive a single test, so calls left over would spoil the counts.
    vi.resetAllMocks();
    server = testServer({}, provideScreenFramework());
    globalVars = TestBed.inject(GlobalVars);
    globalVars.features = { playerPropsUrl: 'https://props.test/widget?x=1' };
    vi.spyOn(TestBed.inject(Access), 'login').mockImplementation(login);
    playerProps = TestBed.inject(PlayerProps);
  });

  it('hands the login to the widget alone', () => {
    globalVars.user.logged = true;
    // This origin begins with the widget's, so a comparison by prefix would accept it and
    // expectOne would find two requests.
    playerProps.answerBet(messageFrom('https://props.test.evil'));
    playerProps.answerBet(widget);
    const request = server.expectOne(({ url }) => url.includes('GetAuthToken'));
    request.flush('{"token":"t","nodeId":7}');
    const credentials = { username: '7', password: 't', requester: 'quickBet' };
    expect(postMessage).toHaveBeenCalledExactlyOnceWith(
      ['response', 'ds::loginAndPlace', 'authorization', credentials],
      { targetOrigin: 'https://props.test' },
    );
    // Without a configured address even the message accepted before gets no answer, and verify
    // finds no open request.
    globalVars.features = {};
    playerProps.answerStart(widget);
    server.verify();
  });

  it('keeps the bet of a visitor until the login, and nothing else', () => {
    playerProps.answerStart(widget);
    expect(login).not.toHaveBeenCalled();
    playerProps.answerBet(widget);
    expect(login).toHaveBeenCalledOnce();
    expect(globalVars).toMatchObject({ afterLoginUrl: 'PlayerpropsPage', eventProps: widget });
    server.verify();
  });
});
