export const userAction = {};
