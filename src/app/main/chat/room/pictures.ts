import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { type Bubble, isGone, isOfUser } from '../../../service/chat/bubble';

type Picture = Pick<ChatMessage, 'id' | 'image'>;

/** Addresses of the pictures that stand in a message's text. */
export function extractImgSrcFromString(content: string): string[] {
  if (!content.includes('content_img')) return [];
  const { body } = new DOMParser().parseFromString(content, 'text/html');
  return [...body.querySelectorAll('img.content_img')].map((image) => image.getAttribute('src') ?? '').filter(Boolean);
}

function picturesIn(bubble: Bubble): Picture[] {
  const message = bubble.message();
  const embedded = extractImgSrcFromString(message.content);
  if (embedded.length) return embedded.toReversed().map((image) => ({ id: message.id, image }));
  const { id, image } = message;
  return isOfUser(message) && image && !isGone(message) && bubble.standing() === 'sent' ? [{ id, image }] : [];
}

/** All pictures of a conversation for the viewer, the newest first, and where those of one message begin. */
export function picturesOf(chatHistory: readonly Bubble[], tapped: Bubble): { list: Picture[]; index: number } {
  const newestFirst = chatHistory.toReversed();
  const before = newestFirst.slice(0, newestFirst.indexOf(tapped));
  return { list: newestFirst.flatMap(picturesIn), index: before.flatMap(picturesIn).length };
}
