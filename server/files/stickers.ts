export const stickerAt = (_path: string): Promise<Buffer> | undefined => undefined;
