// Simulates the player of the video provider, which controls the video in an element of the page.
globalThis.livePlayer = {
  setup({ id }) {
    const video = document.querySelector(`#${id} video`);
    video.loop = true;
    video.play().catch(() => {});
    return {
      remove() {
        video.pause();
        video.replaceChildren();
        video.load();
      },
    };
  },
};
