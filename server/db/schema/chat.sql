CREATE TABLE chats (
  id INTEGER PRIMARY KEY,
  -- "1" two people, "2" a group.
  chat_type TEXT NOT NULL DEFAULT '1',
  name TEXT NOT NULL DEFAULT '',
  image TEXT NOT NULL DEFAULT ''
);

CREATE TABLE chat_members (
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  silent INTEGER NOT NULL DEFAULT 0,
  unread INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (chat_id, uid)
) WITHOUT ROWID;

CREATE TABLE chat_messages (
  id INTEGER PRIMARY KEY,
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" text, "2" picture; "3" and "4" are the system's own.
  msg_type TEXT NOT NULL DEFAULT '1',
  content TEXT NOT NULL,
  sent_at INTEGER NOT NULL
);
