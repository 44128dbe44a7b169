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
