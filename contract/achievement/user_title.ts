export const userTitle = {};
