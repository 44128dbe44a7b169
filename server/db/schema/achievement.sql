-- Who holds which title; at most one of them is shown beside the name.
CREATE TABLE user_titles (
  uid INTEGER NOT NULL REFERENCES users (uid),
  title_id INTEGER NOT NULL,
  shown INTEGER NOT NULL DEFAULT 0,
  awarded_at INTEGER NOT NULL,
  PRIMARY KEY (uid, title_id)
) WITHOUT ROWID;
