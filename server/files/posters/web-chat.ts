/*
 * Builds a complete HTML page from an institution's name, with styles and script inline, so it
 * loads nothing else. The name is cut to 40 UTF-16 units first and escaped afterwards: the other
 * way round, the cut could split an escape such as `&amp;`. The conversation lives in the page
 * alone, and a reload empties it.
 */
import { escaped } from '../../base/texts.ts';

/** An institution's web chat, as its own site would serve it: the client shows it in a frame. */
export const webChatOf = (institution: string): string => pageOf(escaped(institution.slice(0, 40)));

/**
 * Expects a name that is already escaped, as it goes straight into the title, the header and the
 * greeting. In the script, `preventDefault` keeps the form from reloading the page, blank input is
 * ignored, and `textContent` shows typed markup as plain letters. The same reply follows each
 * message after 600 ms.
 */
const pageOf = (name: string) => `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${name} 在线客服</title>
<style>
  body { margin: 0; height: 100vh; display: flex; flex-direction: column; font: 15px/24px -apple-system, "PingFang SC", "Noto Sans CJK SC", sans-serif; background: #f3f4f7; color: #161a22; }
  header { padding: 16px; background: #163a6b; color: #fff; font-size: 17px; font-weight: 600; }
  main { flex: 1; padding: 16px; overflow: auto; }
  p { max-width: 76%; width: fit-content; margin: 0 0 12px; padding: 8px 12px; border-radius: 4px 12px 12px; background: #fff; overflow-wrap: anywhere; }
  .own { margin-left: auto; border-radius: 12px 4px 12px 12px; background: #d7e5ff; }
  form { display: flex; gap: 8px; padding: 12px 16px; background: #fff; }
  input { flex: 1; min-width: 0; height: 40px; padding: 0 12px; border: 0; border-radius: 20px; background: #f4f5f8; font: inherit; }
  button { height: 40px; padding: 0 16px; border: 0; border-radius: 20px; background: #1b61e6; color: #fff; font: inherit; font-weight: 600; }
</style>
<header>${name} 在线客服</header>
<main><p>你好，这里是${name}。研究报告、会员权益和活动报名都可以问我。</p></main>
<form><input aria-label="消息" placeholder="说点什么…"><button>发送</button></form>
<script>
  const say = (text, kind) => {
    const line = document.createElement('p');
    line.className = kind;
    line.textContent = text;
    document.querySelector('main').append(line);
    line.scrollIntoView();
  };
  document.querySelector('form').addEventListener('submit', (event) => {
    event.preventDefault();
    const input = document.querySelector('input');
    if (!input.value.trim()) return;
    say(input.value, 'own');
    input.value = '';
    setTimeout(() => say('收到，同事会在工作时间回复你。', ''), 600);
  });
</script>
</html>`;
