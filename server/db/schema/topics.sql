CREATE TABLE topics (
  id INTEGER PRIMARY KEY,
  -- Without # signs.
  title TEXT NOT NULL UNIQUE COLLATE NOCASE,
  cover TEXT NOT NULL,
  content TEXT NOT NULL,
  readings INTEGER NOT NULL DEFAULT 0,
  vote_end_at INTEGER,
  -- News that hold this word stand on the topic's page; "" for none.
  news_word TEXT NOT NULL DEFAULT '',
  -- Who began it; null is the house.
  uid INTEGER REFERENCES users (uid),
  -- In the future until the first post that names it is published.
  added_at INTEGER NOT NULL
);
