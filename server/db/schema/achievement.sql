-- Who holds which title; at most one of them is shown beside the name.
CREATE TABLE user_titles (
  uid INTEGER NOT NULL REFERENCES users (uid),
  title_id INTEGER NOT NULL,
  shown INTEGER NOT NULL DEFAULT 0,
  awarded_at INTEGER NOT NULL,
  PRIMARY KEY (uid, title_id)
) WITHOUT ROWID;

-- Cards that somebody owns. Those of the type "expansion" make room for more members in one of his circles.
CREATE TABLE user_goods (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  type TEXT NOT NULL,
  image TEXT NOT NULL,
  amount INTEGER NOT NULL,
  used_at INTEGER,
  -- The circle.
  used_for INTEGER
);
