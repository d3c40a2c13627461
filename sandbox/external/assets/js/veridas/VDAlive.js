// Stands for the widget that looks whether a customer is really there.
globalThis.makeVDAliveWidget = () => async (options) => {
  const target = document.querySelector(options.targetSelector);
  const tell = (name, detail) => target.dispatchEvent(new CustomEvent(`VDAlive_${name}`, { detail }));
  const pictures = await cv.photograph({
    ...options,
    isFace: true,
    prompts: [options.infoAlertPhotoSelfie, options.smileRequestSmile],
    press: 'Hacer la foto',
  });
  if (!pictures) return void tell('detectionTimeout');
  tell('faceDetection', { image: pictures[0], image_alive: pictures[1] });
};
