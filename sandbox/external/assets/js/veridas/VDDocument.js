// Stands for the widget that photographs identity documents.
globalThis.makeVDDocumentWidget = () => async (options) => {
  const target = document.querySelector(options.targetSelector);
  const tell = (name, detail) => target.dispatchEvent(new CustomEvent(`VDDocument_${name}`, { detail }));
  const pictures = await cv.photograph({
    ...options,
    prompts: [
      `${options.infoAlertTwoSidedDocument}. ${options.obverseNotFoundText}`,
      options.reverseNotFoundText,
    ],
    press: matchMedia('(pointer: coarse)').matches
      ? options.manualCaptureTextMobile
      : options.manualCaptureText,
  });
  if (!pictures) return void tell('detectionTimeout');
  tell('obverseDetection', pictures[0]);
  tell('reverseDetection', pictures[1]);
};
