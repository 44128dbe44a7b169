CREATE TABLE chats (
  id INTEGER PRIMARY KEY,
  -- "1" two people, "2" a group, "3" somebody and the customer service of an institution.
  chat_type TEXT NOT NULL DEFAULT '1',
  name TEXT NOT NULL DEFAULT '',
  image TEXT NOT NULL DEFAULT '',
  institution_id INTEGER REFERENCES institutions (id),
  -- Who made the group, or the customer of the institution.
  uid INTEGER REFERENCES users (uid),
  -- What a group announces. As typed.
  notice TEXT NOT NULL DEFAULT '',
  -- Since then a group can only be read.
  closed_at INTEGER
);
CREATE INDEX chats_of_customer ON chats (institution_id, uid);

CREATE TABLE chat_members (
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  silent INTEGER NOT NULL DEFAULT 0,
  top INTEGER NOT NULL DEFAULT 0,
  unread INTEGER NOT NULL DEFAULT 0,
  -- 0: he has taken it out of his list, until the next message.
  listed INTEGER NOT NULL DEFAULT 1,
  -- The last message that he has read, and the last one that he has cleared away.
  read_id INTEGER NOT NULL DEFAULT 0,
  cleared_id INTEGER NOT NULL DEFAULT 0,
  -- With which his phones tell what he has read.
  secret_key TEXT UNIQUE,
  PRIMARY KEY (chat_id, uid)
) WITHOUT ROWID;
CREATE INDEX chats_of_user ON chat_members (uid);

CREATE TABLE chat_messages (
  id INTEGER PRIMARY KEY,
  chat_id INTEGER NOT NULL REFERENCES chats (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" between two people, "2" in a group, "5" with an institution; "3", "4" and "6" are the system's own.
  msg_type TEXT NOT NULL DEFAULT '1',
  -- HTML; of the system's own messages a JSON list of it, one for each language.
  content TEXT NOT NULL,
  -- What people see of it, in small letters.
  words TEXT NOT NULL DEFAULT '',
  image TEXT NOT NULL DEFAULT '',
  emoticons TEXT NOT NULL DEFAULT '',
  media_src TEXT NOT NULL DEFAULT '',
  -- Seconds.
  media_long INTEGER NOT NULL DEFAULT 0,
  quote_id INTEGER REFERENCES chat_messages (id),
  article_id INTEGER REFERENCES posts (id),
  -- "recalled" by its sender or "removed" by the house: nothing else is left of it then.
  gone TEXT NOT NULL DEFAULT '',
  -- Made by the sender's phone.
  request_id TEXT NOT NULL DEFAULT '',
  sent_at INTEGER NOT NULL
);
CREATE INDEX messages_of_user ON chat_messages (uid, sent_at);
CREATE INDEX messages_of_chat ON chat_messages (chat_id, id);
CREATE UNIQUE INDEX messages_by_request ON chat_messages (uid, request_id) WHERE request_id <> '';
CREATE INDEX messages_with_picture ON chat_messages (chat_id, id) WHERE image <> '';

-- Who has listened to which voice message.
CREATE TABLE voice_plays (
  message_id INTEGER NOT NULL REFERENCES chat_messages (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  PRIMARY KEY (message_id, uid)
) WITHOUT ROWID;

-- One row for each of the two.
CREATE TABLE friends (
  uid INTEGER NOT NULL REFERENCES users (uid),
  friend_uid INTEGER NOT NULL REFERENCES users (uid),
  -- How he calls the friend; "" by the friend's own name.
  remark TEXT NOT NULL DEFAULT '',
  top INTEGER NOT NULL DEFAULT 0,
  since_at INTEGER NOT NULL,
  PRIMARY KEY (uid, friend_uid)
) WITHOUT ROWID;
CREATE INDEX friends_of_friend ON friends (friend_uid);

CREATE TABLE friend_requests (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  asked_uid INTEGER NOT NULL REFERENCES users (uid),
  words TEXT NOT NULL DEFAULT '',
  -- "0" waits, "1" accepted, "2" declined.
  status TEXT NOT NULL DEFAULT '0',
  asked_at INTEGER NOT NULL
);
CREATE INDEX requests_to_user ON friend_requests (asked_uid);
CREATE UNIQUE INDEX waiting_requests ON friend_requests (MIN(uid, asked_uid), MAX(uid, asked_uid)) WHERE status = '0';

-- One's own stickers, the highest place first.
CREATE TABLE stickers (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  image TEXT NOT NULL,
  place INTEGER NOT NULL,
  UNIQUE (uid, image)
);
