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
  id INTEGER NOT NULL,
  created_at INTEGER NOT NULL,
  PRIMARY KEY (uid, kind, request_id)
) WITHOUT ROWID;

CREATE TABLE uploads (
  name TEXT PRIMARY KEY,
  uid INTEGER REFERENCES users (uid),
  original_name TEXT NOT NULL,
  uploaded_at INTEGER NOT NULL
);
CREATE INDEX uploads_of_user ON uploads (uid, uploaded_at);

CREATE TABLE cms_articles (
  id INTEGER PRIMARY KEY,
  column_code TEXT NOT NULL,
  lang TEXT NOT NULL,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  page_at INTEGER NOT NULL,
  UNIQUE (column_code, lang)
);
