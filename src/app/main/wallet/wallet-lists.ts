export const pageSize = 50;
/** A pulled list lets go after this time, also without an answer. */
export const gestureWithin = 5000;
