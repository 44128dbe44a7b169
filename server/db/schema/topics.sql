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

CREATE TABLE groups (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  cover TEXT NOT NULL,
  description TEXT NOT NULL,
  -- What it is about, as a word.
  topic_type TEXT NOT NULL DEFAULT '',
  -- Who runs it.
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Gold coins to join; only members read a group that costs some.
  price INTEGER NOT NULL DEFAULT 0,
  -- "private" is for its members alone, too.
  privacy_type TEXT NOT NULL DEFAULT 'public',
  added_at INTEGER NOT NULL
);

CREATE TABLE group_members (
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  is_admin TEXT NOT NULL DEFAULT '0',
  joined_at INTEGER NOT NULL,
  PRIMARY KEY (group_id, uid)
) WITHOUT ROWID;
CREATE INDEX groups_of_user ON group_members (uid);

-- Applications that wait for review.
CREATE TABLE group_applications (
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  applied_at INTEGER NOT NULL,
  PRIMARY KEY (group_id, uid)
) WITHOUT ROWID;
