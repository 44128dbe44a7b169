CREATE TABLE world (
  -- When the server last ran.
  alive_at INTEGER NOT NULL,
  -- When it began: markets count their time from there.
  planted_at INTEGER NOT NULL
);

-- What requests have created: the same request once more makes nothing new (see once.ts).
CREATE TABLE creations (
  uid INTEGER NOT NULL REFERENCES users (uid),
  kind TEXT NOT NULL,
  -- Made by the phone.
  request_id TEXT NOT NULL,
  -- Prints of what the user has agreed to, and of all else that he sent.
  terms TEXT NOT NULL DEFAULT '',
  words TEXT NOT NULL DEFAULT '',
  -- Of what hardly anybody wants twice: until its user was told that it's there.
  seldom TEXT NOT NULL DEFAULT '',
  id INTEGER NOT NULL,
  created_at INTEGER NOT NULL,
  PRIMARY KEY (uid, kind, request_id)
) WITHOUT ROWID;

CREATE TABLE uploads (
  name TEXT PRIMARY KEY,
  uid INTEGER REFERENCES users (uid),
  -- The user, or the network address of a guest.
  sender TEXT NOT NULL DEFAULT '',
  original_name TEXT NOT NULL,
  uploaded_at INTEGER NOT NULL
);
CREATE INDEX uploads_of_sender ON uploads (sender, uploaded_at);

-- Of the last minutes, also those that were refused.
CREATE TABLE sent_files (
  sender TEXT NOT NULL,
  sent_at INTEGER NOT NULL
);
CREATE INDEX sent_files_of_sender ON sent_files (sender);

CREATE TABLE cms_articles (
  id INTEGER PRIMARY KEY,
  column_code TEXT NOT NULL,
  lang TEXT NOT NULL,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  page_at INTEGER NOT NULL,
  UNIQUE (column_code, lang)
);
