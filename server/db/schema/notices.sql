-- What others have done to somebody, and what has happened in his groups. Only notify() of notices.ts makes them.
CREATE TABLE notices (
  -- Phones remember which ones were read: the number of a notice that is gone never comes again.
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- A CommunityMessageType.
  type TEXT NOT NULL,
  -- Who did it.
  from_uid INTEGER NOT NULL REFERENCES users (uid),
  post_id INTEGER REFERENCES posts (id),
  -- What it says comes from the comment itself.
  comment_id INTEGER REFERENCES comments (id),
  group_id INTEGER REFERENCES groups (id),
  answer_id INTEGER REFERENCES answers (id),
  -- The words that no other table has, as they were typed.
  words TEXT NOT NULL DEFAULT '',
  -- Gold coins that came to him, or to his circle; below 0 what went away.
  coins INTEGER,
  -- Whose coins they are, where somebody else moved them.
  about_uid INTEGER REFERENCES users (uid),
  -- Which measure it is, and until when.
  audit_type TEXT NOT NULL DEFAULT '',
  end_at INTEGER,
  read INTEGER NOT NULL DEFAULT 0,
  -- In the future when it tells of a scheduled post; until then it isn't there.
  sent_at INTEGER NOT NULL,
  -- 0: the phones of its reader hear of it then.
  is_told INTEGER NOT NULL DEFAULT 1
);
CREATE INDEX notices_of_user ON notices (uid, read);
CREATE INDEX notices_to_tell ON notices (sent_at) WHERE is_told = 0;

-- Announcements of the house, one record for everybody, and who has read them.
CREATE TABLE system_messages (
  id INTEGER PRIMARY KEY,
  -- JSON: each in the client's three languages. The content is HTML.
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  published_at INTEGER NOT NULL
);
CREATE TABLE system_readings (
  message_id INTEGER NOT NULL REFERENCES system_messages (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  PRIMARY KEY (uid, message_id)
) WITHOUT ROWID;

CREATE TABLE trade_notices (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- A TradeMessageType.
  type TEXT NOT NULL,
  -- The subscription that it is about.
  follow_order_id TEXT NOT NULL,
  -- Whose signals these are.
  from_uid INTEGER NOT NULL REFERENCES users (uid),
  -- Which trade, where it tells of one: a code of market.ts, 0 buys and 1 sells, lots, and the price it was made at.
  symbol TEXT,
  direction INTEGER,
  lots REAL,
  price REAL,
  read INTEGER NOT NULL DEFAULT 0,
  sent_at INTEGER NOT NULL
);
CREATE INDEX trade_notices_of_user ON trade_notices (uid, read);
