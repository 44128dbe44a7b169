CREATE TABLE live_courses (
  id INTEGER PRIMARY KEY,
  -- The live room.
  rid INTEGER NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  title TEXT NOT NULL,
  description TEXT NOT NULL,
  image TEXT NOT NULL,
  begin_at INTEGER NOT NULL,
  end_at INTEGER NOT NULL,
  added_at INTEGER NOT NULL
);
