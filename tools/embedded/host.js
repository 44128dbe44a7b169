/** The host application: signs its user in, shows each page in a web view of its own, and answers the bridge. */
const start = document.querySelector('#start');
const views = document.querySelector('#views');
const log = document.querySelector('#log');
const sheet = document.querySelector('#sheet');

const hex = (bytes) => Array.from(new Uint8Array(bytes), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** In a real host its server does this: the secret never reaches the phone. */
async function sign(secret, parts) {
  const encode = (text) => new TextEncoder().encode(text);
  const key = await crypto.subtle.importKey('raw', encode(secret), { name: 'HMAC', hash: 'SHA-256' }, false, ['sign']);
  return hex(await crypto.subtle.sign('HMAC', key, encode(parts.join('&'))));
}

async function startAddress() {
  const { secret, age, device, ...given } = Object.fromEntries(new FormData(start));
  const signed = {
    institution_app_id: 'lanshi',
    institution_user_id: given.institution_user_id,
    region_code: '86',
    phone_number: given.phone_number,
    timestamp: String(Math.floor(Date.now() / 1000) - Number(age) * 60),
  };
  const institution_sign = await sign(secret, Object.values(signed));
  const query = new URLSearchParams({ ...given, ...signed, institution_sign, device, mode: 'multiple' });
  return `/#/tabs/home?${query}`;
}

/** A page that fills the screen has a bar of its own. */
function openView(address, title, isFullscreen = false) {
  const view = document.createElement('section');
  const bar = document.createElement('header');
  const back = document.createElement('button');
  const frame = document.createElement('iframe');
  back.textContent = '‹';
  back.ariaLabel = '返回合作应用';
  back.onclick = closeView;
  bar.append(back, title);
  frame.name = start.elements.device.value;
  frame.src = address;
  view.append(...(isFullscreen ? [frame] : [bar, frame]));
  views.append(view);
}

/** What was done in a page above, such as binding the phone, counts from the next start on. */
async function closeView() {
  const wasBinding = views.lastElementChild?.querySelector('iframe').src.includes('ucenter/authoriza');
  views.lastElementChild?.remove();
  if (wasBinding) await restart();
}

async function restart() {
  views.replaceChildren();
  openView(await startAddress(), 'Vantorelle');
}

function show(title, text) {
  sheet.querySelector('h2').textContent = title;
  sheet.querySelector('p').textContent = text;
  sheet.showModal();
}

const answers = {
  gotoDetail: ({ url, params, config }) =>
    // A bar without words would be empty.
    openView(`/${new URL(url).hash}`, params.title, config.fullscreen || !params.title),
  gotoBack: closeView,
  gotoShowLoginPage: () => {
    views.replaceChildren();
    start.elements.phone_number.focus();
    show('请先登录澜石财富', '填写手机号后重新打开 Vantorelle。');
  },
  share: ({ text, url }) => show('分享', `${text} ${url}`),
  chat: ({ friendid }) => show('在线客服', friendid),
};

addEventListener('message', ({ origin, data }) => {
  if (origin !== location.origin || !Object.hasOwn(answers, data?.name)) return;
  const line = document.createElement('li');
  line.textContent = `${data.name} ${JSON.stringify(data.message)}`;
  log.append(line);
  void answers[data.name](data.message);
});

start.addEventListener('submit', (event) => {
  event.preventDefault();
  void restart();
});
