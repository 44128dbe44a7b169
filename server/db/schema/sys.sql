-- What is new in each version of the client.
CREATE TABLE version_notes (
  version TEXT NOT NULL,
  lang TEXT NOT NULL,
  -- HTML.
  description TEXT NOT NULL,
  -- In the future for one that is announced only.
  released_at INTEGER NOT NULL,
  PRIMARY KEY (version, lang)
) WITHOUT ROWID;
