// Simulates the widget that photographs identity documents.
globalThis.makeVDDocumentWidget = () => async (options) => {
  const target = document.querySelector(options.targetSelector);
  const emit = (name, detail) => target.dispatchEvent(new CustomEvent(`VDDocument_${name}`, { detail }));
  // The spread comes first, so the prompts and the button text below win over options of the same
  // name.
  const pictures = await cv.photograph({
    ...options,
    prompts: [
      `${options.infoAlertTwoSidedDocument}. ${options.obverseNotFoundText}`,
      options.reverseNotFoundText,
    ],
    captureText: matchMedia('(pointer: coarse)').matches
      ? options.manualCaptureTextMobile
      : options.manualCaptureText,
  });
  if (!pictures) return void emit('detectionTimeout');
  // Pictures come back in the order of the prompts: first the obverse, then the reverse.
  emit('obverseDetection', pictures[0]);
  emit('reverseDetection', pictures[1]);
};
