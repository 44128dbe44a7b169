CREATE TABLE chats (
  id INTEGER PRIMARY KEY,
  -- "1" two people, "2" a group, "3" somebody and the customer service of an institution.
  chat_type TEXT NOT NULL DEFAULT '1',
  name TEXT NOT NULL DEFAULT '',
  image TEXT NOT NULL DEFAULT '',
  institution_id INTEGER REFERENCES institutions (id)
);

CREATE TABLE chat_members (
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  silent INTEGER NOT NULL DEFAULT 0,
  unread INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (chat_id, uid)
) WITHOUT ROWID;
CREATE INDEX chats_of_user ON chat_members (uid);

CREATE TABLE chat_messages (
  id INTEGER PRIMARY KEY,
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" between two people, "2" in a group, "5" with an institution; "3", "4" and "6" are the system's own.
  msg_type TEXT NOT NULL DEFAULT '1',
  -- HTML.
  content TEXT NOT NULL,
  image TEXT NOT NULL DEFAULT '',
  sent_at INTEGER NOT NULL
);
CREATE INDEX messages_of_chat ON chat_messages (chat_id, id);
