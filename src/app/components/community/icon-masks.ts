/** Does nothing any more: icons are drawn in place. It goes away with its last two callers. */
export function installIconMasks(): void {}
