import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AfterLogin } from '../../../core/after-login';
import { GlobalVars } from '../../../core/global-vars';
import { testServer } from '../../../core/http/testing';
import { NativeService } from '../../../core/native.service';
import { provideScreenFramework } from '../../../platform/screen-framework';
import { PlayerPropsService } from './player-props.service';

describe('the player-props widget', () => {
  const postMessage = vi.fn();
  const login = vi.fn();
  let server: HttpTestingController;
  let globalVars: GlobalVars;
  let service: PlayerPropsService;

  const message = (...data: unknown[]) =>
    ({ origin: 'https://props.test', source: { postMessage }, data }) as unknown as MessageEvent;
  const answerToken = () =>
    server.expectOne(({ url }) => url.includes('GetAuthToken')).flush('{"token":"t","nodeId":7}');
  const credentials = { username: '7', password: 't', requester: 'quickBet' };

  beforeEach(() => {
    vi.resetAllMocks();
    server = testServer({}, provideScreenFramework());
    globalVars = TestBed.inject(GlobalVars);
    vi.spyOn(TestBed.inject(NativeService), 'checkTouchId').mockImplementation(login);
    service = TestBed.inject(PlayerPropsService);
  });
  afterEach(() => server.verify());

  it.each([
    ['ds::ready', 'page', 'ds::login'],
    ['ds::login', 'page', 'ds::loginAndPlace'],
    ['ds::ready', 'event', 'ds::widgets::login'],
    ['ds::login', 'event', 'ds::widgets::loginAndPlace'],
  ] as const)('receives the credentials after "%s" on the page type "%s" as "%s"', (id, place, reply) => {
    globalVars.user.logged = true;
    service.handleEvents(message('', id), place);
    answerToken();
    expect(postMessage).toHaveBeenCalledExactlyOnceWith(['response', reply, 'authorization', credentials], {
      targetOrigin: 'https://props.test',
    });
  });

  it('receives the credentials for the bet of a visitor after the login, and only once', () => {
    service.handleEvents(message('', 'ds::ready'), 'event');
    expect(login).not.toHaveBeenCalled();
    service.handleEvents(message('', 'ds::login'), 'event');
    expect(login).toHaveBeenCalledOnce();
    expect(TestBed.inject(AfterLogin).page).toBe('PlayerpropsPage');

    globalVars.user.logged = true;
    expect([service.resumeBet(), service.resumeBet()]).toEqual([true, false]);
    answerToken();
    expect(postMessage.mock.lastCall?.[0][1]).toBe('ds::widgets::loginAndPlace');
  });

  it('drops the bet of a visitor who closes the login dialog', () => {
    service.handleEvents(message('', 'ds::login'), 'page');
    login.mock.lastCall?.[0]();
    expect(TestBed.inject(AfterLogin).page).toBeUndefined();
    expect(service.resumeBet()).toBe(false);
  });

  it('gets no reply to unknown messages', () => {
    globalVars.user.logged = true;
    for (const data of [[], [1, 'ds::other']]) service.handleEvents(message(...data), 'page');
    service.handleEvents({ data: null } as MessageEvent, 'page');
    expect(postMessage).not.toHaveBeenCalled();
  });
});
