export const institution = {};
