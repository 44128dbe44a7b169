export const feedbackInfo = {};
