-- What somebody has begun to write. No id comes twice: an editor on another phone may still know that of a deleted one.
CREATE TABLE drafts (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- A DraftType.
  type TEXT NOT NULL,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  -- Addresses, as JSON.
  images TEXT NOT NULL,
  -- All else that the editor holds, as JSON.
  settings TEXT NOT NULL,
  saved_at INTEGER NOT NULL,
  -- How often it was saved, and by which opened editor last.
  revision INTEGER NOT NULL DEFAULT 1,
  editor TEXT NOT NULL DEFAULT ''
);
CREATE INDEX drafts_of_user ON drafts (uid, type);
