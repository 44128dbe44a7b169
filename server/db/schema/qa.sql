CREATE TABLE questions (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" is a paid question to one person.
  question_type TEXT NOT NULL DEFAULT '0',
  to_uid INTEGER REFERENCES users (uid),
  title TEXT NOT NULL,
  -- HTML.
  description TEXT NOT NULL DEFAULT '',
  is_anonymous TEXT NOT NULL DEFAULT '0',
  -- "1" when the asker lets others pay to read the answer.
  is_visit TEXT NOT NULL DEFAULT '0',
  -- Gold coins that the asker has paid.
  price INTEGER NOT NULL DEFAULT 0,
  -- "1" is published.
  status TEXT NOT NULL DEFAULT '1',
  views INTEGER NOT NULL DEFAULT 0,
  likes INTEGER NOT NULL DEFAULT 0,
  dislikes INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);
CREATE INDEX questions_of_user ON questions (uid);
CREATE INDEX questions_to_user ON questions (to_uid);

CREATE TABLE answers (
  id INTEGER PRIMARY KEY,
  question_id INTEGER NOT NULL REFERENCES questions (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- HTML.
  content TEXT NOT NULL,
  -- HTML: what the asker of a paid question was given first, once it has changed.
  first_content TEXT NOT NULL DEFAULT '',
  -- "1" when the answerer, too, lets others pay to read it.
  is_visit TEXT NOT NULL DEFAULT '0',
  status TEXT NOT NULL DEFAULT '1',
  likes INTEGER NOT NULL DEFAULT 0,
  replies INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);
CREATE INDEX answers_of_user ON answers (uid);
-- Everybody has one answer to a question.
CREATE UNIQUE INDEX answers_of_question ON answers (question_id, uid) WHERE deleted_at IS NULL;

-- What askers say of answers that they have paid for.
CREATE TABLE answer_ratings (
  answer_id INTEGER PRIMARY KEY REFERENCES answers (id),
  is_satisfied TEXT NOT NULL,
  score INTEGER NOT NULL,
  comment TEXT NOT NULL,
  is_changed INTEGER NOT NULL DEFAULT 0,
  rated_at INTEGER NOT NULL
);

-- Who has paid to read the answer to a question that another one has paid for.
CREATE TABLE question_visits (
  question_id INTEGER NOT NULL REFERENCES questions (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  coins REAL NOT NULL,
  visited_at INTEGER NOT NULL,
  -- HTML: what the answer said then, once it has changed.
  content TEXT NOT NULL DEFAULT '',
  PRIMARY KEY (question_id, uid)
) WITHOUT ROWID;
CREATE INDEX visits_of_user ON question_visits (uid);

-- What people offer as answerers. Who has no row offers nothing.
CREATE TABLE answerers (
  uid INTEGER PRIMARY KEY REFERENCES users (uid),
  content TEXT NOT NULL DEFAULT '',
  -- A JSON list.
  tags TEXT NOT NULL DEFAULT '[]',
  is_charge TEXT NOT NULL DEFAULT '0',
  price INTEGER NOT NULL DEFAULT 0
);
