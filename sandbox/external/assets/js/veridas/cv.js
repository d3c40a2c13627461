// Simulates the vision runtime of the capture SDK. Both widgets take photographs with it. Without a camera, it uses a
// drawn picture.
{
  const create = (name, styles, more = {}) => {
    const element = Object.assign(document.createElement(name), more);
    Object.assign(element.style, styles);
    return element;
  };

  /** Draws an identity card, or a face. `mark` distinguishes the second picture. */
  function draw(isFace, mark) {
    const canvas = create('canvas', {}, { width: 640, height: 480 });
    const context = canvas.getContext('2d');
    // Fills one shape, chosen by the count of numbers. Three are the centre and radius of a
    // circle; its end angle of 7 radians exceeds a full turn of about 6.28. Four are x, y, width
    // and height of a rectangle with rounded corners.
    const fill = (colour, ...shape) => {
      context.fillStyle = colour;
      context.beginPath();
      if (shape.length === 3) context.arc(...shape, 0, 7);
      else context.roundRect(...shape, 16);
      context.fill();
    };
    // The background extends 20 pixels beyond the canvas on each side, which keeps its rounded
    // corners out of the picture.
    fill('#8fa3b5', -20, -20, 680, 520);
    if (isFace) {
      fill('#3f5c78', 190, 350, 260, 200);
      fill('#e8c4a0', 320, 230, 110);
      for (const x of [280, 360]) fill('#1b1f24', x, 215, 10);
      fill('#1b1f24', 280, 275, 80, mark ? 26 : 8);
    } else {
      fill('#f4f1e4', 70, 90, 500, 300);
      fill(mark ? '#c9d6c0' : '#b9cbe0', 100, 130, 130, 170);
      for (const y of [140, 190, 240, 290, 340]) fill('#7d8894', 260, y, mark ? 270 : 180, 14);
    }
    return canvas;
  }

  // Resolves with undefined when there is no camera or access is refused, so that the caller can
  // draw a picture instead of failing.
  async function openCamera(isFace) {
    const video = create('video', {}, { autoplay: true, muted: true, playsInline: true });
    try {
      const facingMode = isFace ? 'user' : 'environment';
      video.srcObject = await navigator.mediaDevices.getUserMedia({ video: { facingMode } });
      await video.play();
      return video;
    } catch {
      return undefined;
    }
  }

  /** Shows the camera in `target` until the customer has accepted one photograph for each prompt. */
  async function photograph({ targetSelector, isFace, prompts, captureText, ...options }) {
    const target = document.querySelector(targetSelector);
    const video = await openCamera(isFace);
    const stage = create('div', {
      position: 'absolute',
      inset: 0,
      display: 'grid',
      gridTemplateRows: 'auto minmax(0, 1fr) auto',
      gap: '16px',
      padding: '64px 16px 24px',
      background: options.sdkBackgroundColorInactive,
      color: options.detectionMessageTextColor,
      textAlign: 'center',
    });
    target.replaceChildren(stage);
    // Stopping the tracks turns the camera off; removing the video element alone would not do
    // that. Without a camera there are no tracks to stop.
    const close = () => {
      for (const track of video?.srcObject.getTracks() ?? []) track.stop();
      stage.remove();
    };
    // One deadline covers the whole capture. Further prompts and repeated photographs don't extend
    // it.
    const deadline = performance.now() + options.detectionTimeout;
    /** Shows a picture with buttons. Resolves with the index of the clicked button, or undefined after the timeout. */
    const show = (text, picture, names) =>
      new Promise((resolve) => {
        Object.assign(picture.style, {
          width: '100%',
          height: '100%',
          objectFit: 'contain',
          borderRadius: '6px',
        });
        const buttons = create('div', { display: 'flex', gap: '12px', justifyContent: 'center' });
        names.forEach((name, index) => {
          const button = create('button', {}, { type: 'button', className: 'button', textContent: name });
          if (index === names.length - 1) button.classList.add('button--main');
          button.onclick = () => resolve(index);
          buttons.append(button);
        });
        stage.replaceChildren(create('b', {}, { textContent: text }), picture, buttons);
        // Checks four times a second whether the page has removed the stage or the deadline has
        // passed; both resolve with undefined. After a click the timer runs on until one of these
        // happens, but a settled promise ignores the later call.
        const timer = setInterval(() => {
          if (!stage.isConnected) close();
          else if (performance.now() < deadline) return;
          clearInterval(timer);
          resolve();
        }, 250);
      });
    const pictures = [];
    while (pictures.length < prompts.length) {
      // The count of accepted pictures doubles as `mark`: 0 draws the first picture, 1 the second.
      const source = video ?? draw(isFace, pictures.length);
      // The only button has index 0, so the result must be compared with undefined and not tested
      // for truth.
      if ((await show(prompts[pictures.length], source, [captureText])) === undefined) return void close();
      const canvas = create('canvas', {}, { width: 640, height: 480 });
      // Copies the current frame, so the customer judges a still picture while the video runs on.
      canvas.getContext('2d').drawImage(source, 0, 0, 640, 480);
      const answer = await show('¿Se ve bien la foto?', canvas, [options.repeatText, options.continueText]);
      if (answer === undefined) return void close();
      // Index 1 is the button to continue and keeps the picture. Index 0 adds nothing, so the loop
      // shows the same prompt again.
      if (answer) pictures.push(canvas.toDataURL('image/jpeg'));
    }
    close();
    return pictures;
  }

  globalThis.cv = { photograph };
  // Must follow the assignment of `cv`, because the callback may use it at once.
  globalThis.Module?.onRuntimeInitialized();
}
