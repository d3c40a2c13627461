// Plays the script of the video provider, which takes over the video inside an element of the page.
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
