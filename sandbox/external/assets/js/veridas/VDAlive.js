// Simulates the widget that checks whether a live person is in front of the camera.
globalThis.makeVDAliveWidget = () => async (options) => {
  const target = document.querySelector(options.targetSelector);
  const emit = (name, detail) => target.dispatchEvent(new CustomEvent(`VDAlive_${name}`, { detail }));
  const pictures = await cv.photograph({
    ...options,
    isFace: true,
    prompts: [options.infoAlertPhotoSelfie, options.smileRequestSmile],
    captureText: 'Hacer la foto',
  });
  if (!pictures) return void emit('detectionTimeout');
  emit('faceDetection', { image: pictures[0], image_alive: pictures[1] });
};
