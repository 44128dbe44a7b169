/** Whether the client was opened on its home tab, without anything that a host application adds. */
export const startsAtHome = ['', '#/', '#/home', '#/tabs/home'].includes(location.hash);
