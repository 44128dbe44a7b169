import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { checkedAt, facePath, settleFaceCheck } from '../members/certification/face-check.ts';
import { formOf } from './bodies.ts';
import { sendPlainPage } from './plain-page.ts';

const title: Message = ['人脸核验', '人臉核驗', 'Face check'];
const question: Message = [
  '这里代替外部的人脸核验服务。请选择结果：',
  '這裡代替外部的人臉核驗服務。請選擇結果：',
  'This page stands in for the service that checks faces. Choose how it ends:',
];
const passed: Message = [
  '核验通过，可以回到应用了',
  '核驗通過，可以回到 App 了',
  'Passed. You can go back to the app.',
];
const failed: Message = [
  '核验未通过，请回到应用重新提交',
  '核驗未通過，請回到 App 重新提交',
  'Not passed. Please go back to the app and try again.',
];
const ended: Message = [
  '这个链接已经失效，请回到应用重新获取',
  '這個連結已經失效，請回到 App 重新取得',
  'This link has expired. Please get a new one in the app.',
];

/** Plays the service that checks faces: a plain page on which one passes or not. False for other addresses. */
export async function answerFaceCheck(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  address: URL,
): Promise<boolean> {
  if (!address.pathname.startsWith(facePath)) return false;
  const uid = checkedAt(world, address.pathname.slice(facePath.length));
  const answer = request.method === 'POST' ? (await formOf(request)).get('answer') : undefined;
  const say = (words: Message) => (language: Language) => `<p role="status">${textIn(language, words)}</p>`;
  if (uid === undefined) sendPlainPage(request, response, title, say(ended));
  else if (!answer) sendPlainPage(request, response, title, choice);
  else {
    settleFaceCheck(world, uid, answer === 'passed');
    sendPlainPage(request, response, title, say(answer === 'passed' ? passed : failed));
  }
  return true;
}

const choice = (language: Language) => {
  const say = (...words: Message) => textIn(language, words);
  return `<p>${textIn(language, question)}</p><form method="post">
    <button name="answer" value="passed">${say('通过', '通過', 'Passed')}</button>
    <button name="answer" value="failed">${say('未通过', '未通過', 'Not passed')}</button></form>`;
};
