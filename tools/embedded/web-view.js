/** What the web view of a phone gives to the pages of a host application. The frame's name says which phone it is. */
(() => {
  const agents = {
    ios: 'Mozilla/5.0 (iPhone; CPU iPhone OS 19_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148',
    android: 'Mozilla/5.0 (Linux; Android 16; wv) AppleWebKit/537.36 Chrome/142.0 Mobile Safari/537.36',
  };
  const agent = agents[window.name];
  if (!agent) return;
  const messages = ['gotoDetail', 'gotoBack', 'gotoShowLoginPage', 'share', 'chat'];
  const tell = (name, message) => parent.postMessage({ name, message }, location.origin);
  const entries = (make) => Object.fromEntries(messages.map((name) => [name, make(name)]));

  Object.defineProperty(navigator, 'userAgent', { get: () => agent });
  if (window.name === 'ios') {
    window.webkit = { messageHandlers: entries((name) => ({ postMessage: (message) => tell(name, message) })) };
  } else {
    window.android = entries((name) => (text) => tell(name, JSON.parse(text)));
  }
})();
