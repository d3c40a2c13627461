// Creates the video clips that the simulated operator streams: `node scripts/film.mjs [race|dogs|match]`. A page draws
// them on a canvas and records it. The clip for matches shows only the stands, so that it fits every sport.
import { chromium } from '@playwright/test';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { findChromium } from './chromium.mjs';

const folder = join(import.meta.dirname, '../sandbox/external/streams');

/** Runs in the page. The clip can be repeated without a visible cut. */
async function film(subject) {
  // These give 4 × 15 = 60 pictures. Playwright sends the source of this function to the page, so
  // it can use only its argument, the browser's objects and what it defines itself.
  const [width, height, seconds, rate] = [480, 270, 4, 15];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d');
  const rectangle = (colour, ...place) => {
    context.fillStyle = colour;
    context.fillRect(...place);
  };
  // An angle of 7 is more than 2π and so closes the circle. The disc has the fill colour that the
  // caller set last.
  const disc = (x, y, size) => {
    context.beginPath();
    context.arc(x, y, size, 0, 7);
    context.fill();
  };
  const drawHorse = (x, y, gallop, colour) => {
    context.strokeStyle = context.fillStyle = '#5b3a1e';
    context.lineWidth = 4;
    for (const leg of [0, 1, 2, 3]) {
      // Each leg is 1.7 radians ahead of the one before it, so the legs don't swing together.
      const swing = 9 * Math.sin(gallop + leg * 1.7);
      context.beginPath();
      context.moveTo(x - 17 + leg * 11, y + 8);
      context.lineTo(x - 17 + leg * 11 + swing, y + 24);
      context.stroke();
    }
    context.beginPath();
    context.ellipse(x, y + 4, 25, 9, 0, 0, 7);
    context.ellipse(x + 30, y - 8, 10, 5, 0.5, 0, 7);
    context.fill();
    rectangle('#5b3a1e', x + 16, y - 10, 9, 14);
    rectangle(colour, x - 8, y - 15, 13, 14);
    // The disc keeps the runner's colour, which `rectangle` has just set.
    disc(x + 2, y - 19, 5);
  };
  /** The body of a greyhound bends and stretches, and its coat has the colour of the runner. */
  const drawDog = (x, y, gallop, colour) => {
    // Ranges from -4 to 4. At 4, the outer feet are at x - 28 and x + 23, and the body is longest;
    // at -4, they are at x - 12 and x + 7, below the body.
    const stretch = 4 * Math.sin(gallop);
    context.strokeStyle = context.fillStyle = '#6d6257';
    context.lineWidth = 3;
    for (const [from, to] of [
      [-14, -20 - 2 * stretch],
      [-11, -13 - 2 * stretch],
      [10, 15 + 2 * stretch],
      [13, 22 + 2 * stretch],
    ]) {
      context.beginPath();
      context.moveTo(x + from, y + 9);
      context.lineTo(x + to, y + 21);
      context.stroke();
    }
    context.beginPath();
    context.moveTo(x - 17, y + 6);
    context.quadraticCurveTo(x - 26, y + 13, x - 33, y + 5);
    context.stroke();
    context.beginPath();
    context.ellipse(x, y + 7, 19 + stretch / 2, 6, 0, 0, 7);
    context.ellipse(x + 27, y + 1, 9, 3, 0.25, 0, 7);
    context.fill();
    context.lineWidth = 5;
    context.beginPath();
    context.moveTo(x + 14, y + 6);
    context.lineTo(x + 22, y + 1);
    context.stroke();
    context.fillStyle = colour;
    context.beginPath();
    context.ellipse(x - 1, y + 6, 12, 6.5, 0, 0, 7);
    context.fill();
  };
  // Draws the race at `progress`, from 0 to 1. Everything that moves must look the same at 0 and
  // 1, or the repeated clip would jump. Hence the sines use whole multiples of `angle`.
  const drawRace = (progress, drawRunner) => {
    const angle = progress * 2 * Math.PI;
    rectangle('#9cc7e8', 0, 0, width, 90);
    rectangle('#3f7d3a', 0, 90, width, 180);
    rectangle('#b98d5a', 0, 125, width, 115);
    for (let post = -1; post < 9; post += 1) {
      // The posts move to the left by 8 places of 60 pixels per clip and wrap around after 9
      // places. At progress 0 and 1 they fill the same places 0 to 8. The wrap from x = -30 to x =
      // 510 happens outside the picture, which is 480 wide.
      const left = (post + 1 - progress * 8 + 8) % 9;
      rectangle('#fff', left * 60 - 30, 100, 5, 25);
    }
    rectangle('#fff', 0, 100, width, 5);
    ['#c1121f', '#1f5fa8', '#ffd84d', '#1b1b22', '#e8762d'].forEach((colour, lane) => {
      // The different phases let the runners overtake each other. Lower lanes are drawn later and
      // so cover the upper ones.
      const x = 230 + 110 * Math.sin(angle + lane * 1.9) - lane * 8;
      const y = 132 + lane * 18 + 3 * Math.sin(angle * 8 + lane);
      drawRunner(x, y, angle * 8 + lane, colour);
    });
  };
  /** Draws stands with a crowd that does the wave. */
  const drawMatch = (progress) => {
    rectangle('#10233d', 0, 0, width, 60);
    for (const x of [70, 410]) {
      rectangle('#5c6b80', x - 2, 14, 4, 46);
      rectangle('#fffbe0', x - 22, 6, 44, 14);
    }
    const shirts = ['#c1121f', '#f1f3f5', '#1f5fa8', '#ffd84d', '#c1121f', '#e9ecef', '#79c000'];
    for (let row = 0; row < 8; row += 1) {
      // The band of each row covers the lower part of the shirts in the row behind it, so the rows
      // must be drawn from top to bottom.
      rectangle(row % 2 ? '#3a4657' : '#323d4d', 0, 52 + row * 22, width, 22);
      for (let seat = 0; seat < 25; seat += 1) {
        const x = seat * 20 + (row % 2) * 10;
        // The crest of the wave is at x = progress × width and passes the whole width once per
        // clip. At progress 0.5, the person at x = 240 has a rise of 1 and sits 9 pixels higher,
        // while those 120 pixels away have 0. The power of 6 makes the crest narrow.
        const rise = Math.max(0, Math.cos((x / width - progress) * 2 * Math.PI)) ** 6;
        const y = 66 + row * 22 - rise * 9;
        rectangle(shirts[(seat * 3 + row * 5) % shirts.length], x - 6, y, 12, 14);
        context.fillStyle = ['#e2b48c', '#a9714b', '#f0cda8'][(seat + row * 2) % 3];
        disc(x, y - 4, 5);
        // People within about 41 pixels of the crest raise their arms, which have the skin colour
        // that was set for the head.
        if (rise > 0.4) for (const side of [-8, 6]) context.fillRect(x + side, y - 12, 2, 13);
      }
    }
    rectangle('#79c000', 0, 222, width, 12);
    rectangle('#2f7d3a', 0, 234, width, 36);
  };
  const draw = (progress) => {
    if (subject === 'match') drawMatch(progress);
    else drawRace(progress, subject === 'dogs' ? drawDog : drawHorse);
    rectangle('#1b1f24', 12, 238, 92, 22);
    context.fillStyle = '#fff';
    context.font = '600 13px sans-serif';
    context.fillText('TOLVAN TV', 20, 254);
  };
  draw(0);
  // With a rate of 0, the stream takes a picture only when `requestFrame` is called.
  const stream = canvas.captureStream(0);
  const recorder = new MediaRecorder(stream, {
    mimeType: 'video/webm;codecs=vp8',
    videoBitsPerSecond: 90_000,
  });
  const parts = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  // The recorder delivers its last data before the stop event, so `parts` is complete once this
  // promise resolves.
  const stopped = new Promise((resolve) => (recorder.onstop = resolve));
  recorder.start();
  const start = performance.now();
  for (let picture = 0; picture < seconds * rate; picture += 1) {
    // The last picture has progress 59/60, not 1, which would show the first picture twice when
    // the clip repeats.
    draw(picture / (seconds * rate));
    stream.getVideoTracks()[0].requestFrame();
    // The recorder works in real time, so each picture must wait for its turn. The time is counted
    // from the start, not from the previous picture, so that delays don't add up: the first wait
    // ends after 67 ms, the last after 4000 ms.
    const due = start + ((picture + 1) * 1000) / rate;
    await new Promise((resolve) => setTimeout(resolve, due - performance.now()));
  }
  recorder.stop();
  await stopped;
  // The bytes leave the page as a plain array of numbers, which the caller turns into bytes again.
  return [...new Uint8Array(await new Blob(parts).arrayBuffer())];
}

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
const requested = process.argv.slice(2);
for (const subject of ['race', 'dogs', 'match'])
  if (!requested.length || requested.includes(subject))
    writeFileSync(join(folder, `${subject}.webm`), Uint8Array.from(await page.evaluate(film, subject)));
await browser.close();
