interface Sent {
  image?: string;
  emoticons?: string;
  media_type?: string;
}

/** The name of what a message holds instead of words; "" when it has some. */
export function kindOfMessage({ image, emoticons, media_type }: Sent): string {
  if (media_type === '1') return 'chat.text.audio';
  return image ? 'chat.text.image' : emoticons ? 'chat.text.customEmoji' : '';
}
