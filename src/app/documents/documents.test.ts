/*
 * Checks how picture sizes are reduced, how a failing native camera surfaces and how the whole
 * capture reacts to refusals. The last part runs IdentityCapture against a simulated operator,
 * with a scripted camera and prompts that accept at once. Each request is noted as a short word,
 * so that one string shows what was sent and in which order.
 */
import { HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Visitor } from '../../../sandbox/testing.ts';
import { testOperator } from '../core/http/test-operator';
import { LicenseType } from '../core/licence';
import { type PromptOptions, Prompts } from '../core/prompts';
import { Utils } from '../core/utils';
import type { Camera, Selfies, Sides } from './capture/camera';
import { cashierCapture } from './capture/capture-settings';
import { IdentityCapture } from './capture/identity-capture';
import { NativeCamera } from './capture/native-camera';
import { fitWithin } from './pictures';

// 1000 × 1400 has the scale 900 / 1400 = 0.6428…, and the width 642.8… is cut to 642, not rounded.
// A square takes its height as the longer side, and 800 × 600 stays as it is because the scale
// never exceeds 1.
it.each([
  [3000, 1500, 900, 450],
  [1200, 1600, 675, 900],
  [1000, 1400, 642, 900],
  [2000, 2000, 900, 900],
  [800, 600, 800, 600],
])('fits a picture of %i × %i into %i × %i', (width, height, ...expected) => {
  const size = fitWithin({ width, height }, { width: 900, height: 900 });
  expect([size.width, size.height]).toEqual(expected);
});

it('rejects when the camera of a native shell fails', async () => {
  // Calls its last argument, the failure callback, without a value; hence the rejections with
  // undefined.
  const fails = (...values: unknown[]) => (values.at(-1) as () => void)();
  const camera = new NativeCamera({ captureDocument: fails, captureSelfie: fails }, LicenseType.Nacional);
  await expect(camera.takeDocument()).rejects.toBeUndefined();
  await expect(camera.takeSelfies()).rejects.toBeUndefined();
});

const fault = 'No se ha detectado ninguna imagen. Inténtalo de nuevo';
const notSent = 'Ha habido un error al enviar las imágenes. Inténtalo de nuevo';
const verified = 'Hemos verificado tu identidad.';
/**
 * The front is a data URL and the back is bare base64, yet the requests are expected to carry just
 * a1 and a2.
 */
const sides = (name: string): Sides => ({ front: `data:image/jpeg;base64,${name}1`, back: `${name}2` });
const selfies: Selfies = { still: 'data:,S', alive: 'data:,L' };

/** Title, results of the camera, replacements of server replies by request number, expected requests and messages. */
type Case = [string, (Sides | { fault: string } | undefined)[], Record<number, object>, string, string[]];
const refusal = { Success: false, SessionId: '', ErrMessage: 'Ya estás verificado' };

// Requests count from 1: new validation, front, back, selfies. Replacing reply 3 thus refuses the
// back, and the second set of photos follows a new validation; replacing reply 4 makes only the
// selfies go out again.
it.each<Case>([
  ['sends all four photos', [sides('a')], {}, 'new a1 a2 S+L', [verified]],
  [
    'takes new photos when nothing was detected',
    [{ fault }, sides('a')],
    {},
    'new a1 a2 S+L',
    [fault, verified],
  ],
  [
    'begins a new validation when the back is refused',
    [sides('a'), sides('b')],
    { 3: refusal },
    'new a1 a2 new b1 b2 S+L',
    [notSent, verified],
  ],
  [
    'repeats only the selfies when these are refused',
    [sides('a')],
    { 4: {} },
    'new a1 a2 S+L S+L',
    [notSent, verified],
  ],
  ['ends when there is no validation', [sides('a')], { 1: refusal }, 'new', ['Ya estás verificado']],
  ['sends nothing when the customer leaves', [undefined], {}, '', []],
])('the capture %s', async (_case, documents, replies, expectedSent, expectedMessages) => {
  const visitor = new Visitor();
  visitor.login();
  const sent: string[] = [];
  testOperator(visitor, { URLBASE_VERIDAS_API: '/veridas/' }, (reply, url, body) => {
    const { SessionId: _id, Base64Image, ...faces } = Object(body) as Record<string, string>;
    // A side of the document has Base64Image, the selfies are joined as S+L, and a body with
    // nothing besides the session counts as new.
    sent.push(Base64Image ?? (Object.values(faces).join('+') || 'new'));
    const replacement = replies[sent.length];
    return replacement ? of(new HttpResponse({ url, body: JSON.stringify(replacement) })) : reply;
  });
  const messages: string[] = [];
  // The push returns the new length, so confirm resolves to true each time.
  const confirm = ({ message, messageText = `${message}` }: PromptOptions) =>
    Promise.resolve(messages.push(messageText) > 0);
  const utils = { loader: vi.fn(), closeLoader: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: Prompts, useValue: { confirm } },
      { provide: Utils, useValue: utils },
    ],
  });
  const camera: Camera = {
    // An exhausted list gives undefined, the same as a customer who leaves.
    takeDocument: () => Promise.resolve(documents.shift()),
    takeSelfies: () => Promise.resolve(selfies),
  };
  await TestBed.inject(IdentityCapture).run(camera, cashierCapture, new AbortController().signal);
  expect([sent.join(' '), messages]).toEqual([expectedSent, expectedMessages]);
});
