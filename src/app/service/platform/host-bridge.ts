/** The native bridge of a host application that frames the client. */

export interface BridgeDetailRequest {
  url: string;
  params: { title: string };
  config: { fullscreen: boolean; loading: boolean };
}
export interface BridgeShareData {
  title: string;
  text: string;
  url: string;
  /** Addresses of pictures. */
  images?: string[];
}
/** With a picture itself instead of its address. */
export interface BridgeDownload {
  url: string;
  data: string;
  type: 'image';
}
export interface BridgeChatRequest {
  friendid: string;
}
export interface BridgeMessages {
  gotoDetail: BridgeDetailRequest;
  gotoBack: object;
  gotoShowLoginPage: object;
  share: BridgeShareData;
  download: BridgeDownload;
  chat: BridgeChatRequest;
}

type Call = (message: unknown) => void;
interface HostWindow {
  webkit?: { messageHandlers?: Record<string, { postMessage: Call } | undefined> };
  [name: string]: unknown;
}

export function judgeDeviceType(): { isIOS: boolean; isAndroid: boolean } {
  const agent = navigator.userAgent.toLowerCase();
  return { isIOS: /iphone|ipad|ipod/.test(agent), isAndroid: agent.includes('android') };
}

const methodOf = (owner: unknown, name: string): Call | undefined => {
  const method = (owner as Record<string, unknown> | undefined)?.[name];
  return typeof method === 'function' ? (method as Call).bind(owner) : undefined;
};

/** How this host takes a message: as a record on iOS, as text on Android. */
function takerOf(name: keyof BridgeMessages): Call | undefined {
  const host = window as unknown as HostWindow;
  const { isIOS, isAndroid } = judgeDeviceType();
  if (isIOS) return methodOf(host.webkit?.messageHandlers?.[name], 'postMessage');
  if (!isAndroid) return undefined;
  const call = methodOf(host['android'], name) ?? methodOf(host, name) ?? methodOf(host[name], name);
  return call && ((message) => call(JSON.stringify(message)));
}

/** Whether a host application frames the client. An address can claim that, but nobody can write a bridge into a link. */
export const hasHost = (): boolean => !!takerOf('gotoDetail');

/** Hands a message to the host. False when this host takes no such message. */
export function sendToHost<Name extends keyof BridgeMessages>(name: Name, message: BridgeMessages[Name]): boolean {
  const take = takerOf(name);
  take?.(message);
  return !!take;
}
