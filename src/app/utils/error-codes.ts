/** What the server says in `errcode` besides "0", where somebody goes by it. */
export const expiredLogin = '00098';
/** An earlier try went through after all; what is sent next is another one. */
export const alreadyDone = '03';
/** What somebody wants takes a card that the shop has: whoever asked offers the way there. */
export const missingCard = '04';
/** There are too few gold coins. */
export const tooFewCoins = '05';
/** Something went wrong on the server, which says nothing about the next try. */
export const serverFault = '99';

/** Whoever asks once more may get it: the login dialog opens again. */
export const mayPass = (errcode: string): boolean => [serverFault, expiredLogin].includes(errcode);
