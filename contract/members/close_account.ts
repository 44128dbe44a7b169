export const closeAccount = {};
