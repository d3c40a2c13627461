// Simulates the chat with customer service. It opens a window of its own, without a chat partner.
globalThis.contactChat = {
  setUserEmail() {},
  startLink() {
    document.getElementById('designstudio-window')?.remove();
    const window = document.createElement('aside');
    window.id = 'designstudio-window';
    window.ariaLabel = 'Chat';
    window.style.cssText =
      'position:fixed;z-index:30000;right:12px;bottom:12px;width:260px;padding:16px;border-radius:8px;background:#fff;color:#1d242c;box-shadow:0 4px 24px #0006';
    const text = document.createElement('p');
    text.textContent = 'Hola, ¿en qué podemos ayudarte?';
    const close = document.createElement('button');
    Object.assign(close, { type: 'button', className: 'button', textContent: 'Cerrar el chat' });
    close.onclick = () => window.remove();
    window.append(text, close);
    document.body.append(window);
  },
};
