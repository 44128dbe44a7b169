export const topic = {};
