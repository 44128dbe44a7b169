export const userPrize = {};
