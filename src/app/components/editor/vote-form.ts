/** What is typed into the vote editor waits under this name after a crash, until its post is left. */
export const voteForm = 'vote';
