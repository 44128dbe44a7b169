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

CREATE TABLE questions (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" is a question to one person.
  question_type TEXT NOT NULL DEFAULT '0',
  to_uid INTEGER REFERENCES users (uid),
  title TEXT NOT NULL,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);

CREATE TABLE answers (
  id INTEGER PRIMARY KEY,
  question_id INTEGER NOT NULL REFERENCES questions (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  content TEXT NOT NULL,
  -- Stars that the asker gave; null without a rating.
  stars INTEGER,
  likes INTEGER NOT NULL DEFAULT 0,
  replies INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);
CREATE INDEX answers_of_user ON answers (uid);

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
