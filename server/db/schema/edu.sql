CREATE TABLE courses (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  title TEXT NOT NULL,
  image TEXT NOT NULL,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);

CREATE TABLE collected_courses (
  uid INTEGER NOT NULL REFERENCES users (uid),
  course_id INTEGER NOT NULL REFERENCES courses (id),
  collected_at INTEGER NOT NULL,
  PRIMARY KEY (uid, course_id)
) WITHOUT ROWID;

CREATE TABLE broadcast_columns (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL
);
CREATE TABLE broadcasts (
  id INTEGER PRIMARY KEY,
  column_id INTEGER NOT NULL REFERENCES broadcast_columns (id),
  title TEXT NOT NULL,
  image TEXT NOT NULL,
  audio TEXT NOT NULL,
  added_at INTEGER NOT NULL
);
