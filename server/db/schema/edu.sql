CREATE TABLE course_categories (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL
);

CREATE TABLE courses (
  id INTEGER PRIMARY KEY,
  -- Its author, who teaches it and gets what it earns.
  uid INTEGER NOT NULL REFERENCES users (uid),
  category_id INTEGER NOT NULL REFERENCES course_categories (id),
  title TEXT NOT NULL,
  summary TEXT NOT NULL DEFAULT '',
  -- HTML.
  content TEXT NOT NULL DEFAULT '',
  -- "1" has films, "2" texts.
  content_type TEXT NOT NULL,
  -- "" without one.
  image TEXT NOT NULL,
  vertical_image TEXT NOT NULL DEFAULT '',
  branding TEXT NOT NULL DEFAULT '',
  -- Questions and answers about it, as a JSON list.
  notices TEXT NOT NULL DEFAULT '[]',
  -- Gold coins; 0 is free.
  price INTEGER NOT NULL DEFAULT 0,
  -- How many people have opened it.
  students INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL,
  -- Its buyers keep it.
  deleted_at INTEGER
);

CREATE TABLE course_chapters (
  id INTEGER PRIMARY KEY,
  course_id INTEGER NOT NULL REFERENCES courses (id),
  name TEXT NOT NULL,
  -- Seconds of the film.
  duration INTEGER NOT NULL DEFAULT 0,
  -- Its address; of a paid course one that can't be guessed.
  film TEXT NOT NULL DEFAULT '',
  -- HTML; of a film what is said in it.
  content TEXT NOT NULL DEFAULT '',
  is_preview TEXT NOT NULL DEFAULT '0',
  added_at INTEGER NOT NULL
);
CREATE INDEX chapters_of_course ON course_chapters (course_id);

-- Who has been counted as a student.
CREATE TABLE course_students (
  course_id INTEGER NOT NULL REFERENCES courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  first_at INTEGER NOT NULL,
  PRIMARY KEY (course_id, uid)
) WITHOUT ROWID;

CREATE TABLE course_purchases (
  course_id INTEGER NOT NULL REFERENCES courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  bought_at INTEGER NOT NULL,
  PRIMARY KEY (course_id, uid)
) WITHOUT ROWID;

-- Stars from 1 to 5 for what it teaches, how it's taught, and how clear it is.
CREATE TABLE course_ratings (
  id INTEGER PRIMARY KEY,
  course_id INTEGER NOT NULL REFERENCES courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  content INTEGER NOT NULL,
  teacher INTEGER NOT NULL,
  logic INTEGER NOT NULL,
  -- As typed.
  comment TEXT NOT NULL,
  rated_at INTEGER NOT NULL,
  UNIQUE (course_id, uid)
);

-- For their writer's eyes only.
CREATE TABLE course_notes (
  id INTEGER PRIMARY KEY,
  chapter_id INTEGER NOT NULL REFERENCES course_chapters (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  notes TEXT NOT NULL,
  added_at INTEGER NOT NULL
);
CREATE INDEX notes_of_reader ON course_notes (uid, chapter_id);

CREATE TABLE collected_courses (
  uid INTEGER NOT NULL REFERENCES users (uid),
  course_id INTEGER NOT NULL REFERENCES courses (id),
  collected_at INTEGER NOT NULL,
  PRIMARY KEY (uid, course_id)
) WITHOUT ROWID;

-- What the education tab shows first.
CREATE TABLE education_banners (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL,
  cover TEXT NOT NULL,
  -- The client's address without its last part, which is the value in "name=value".
  internal_page TEXT NOT NULL,
  params TEXT NOT NULL DEFAULT ''
);

-- Recorded talks.
CREATE TABLE replays (
  id INTEGER PRIMARY KEY,
  -- Nobody of the house for a guest speaker.
  uid INTEGER REFERENCES users (uid),
  speaker TEXT NOT NULL,
  title TEXT NOT NULL,
  -- What is said in it, as HTML.
  content TEXT NOT NULL,
  film TEXT NOT NULL,
  held_at INTEGER NOT NULL
);

CREATE TABLE broadcast_columns (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL
);
CREATE TABLE broadcasts (
  id INTEGER PRIMARY KEY,
  column_id INTEGER NOT NULL REFERENCES broadcast_columns (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  title TEXT NOT NULL,
  -- HTML with [face] codes.
  content TEXT NOT NULL,
  image TEXT NOT NULL,
  audio TEXT NOT NULL,
  plays INTEGER NOT NULL DEFAULT 0,
  likes INTEGER NOT NULL DEFAULT 0,
  dislikes INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL
);

-- Of the creators' classroom: three roots, and their parts.
CREATE TABLE lesson_categories (
  id INTEGER PRIMARY KEY,
  parent_id INTEGER REFERENCES lesson_categories (id),
  name TEXT NOT NULL
);
CREATE TABLE lessons (
  id INTEGER PRIMARY KEY,
  category_id INTEGER NOT NULL REFERENCES lesson_categories (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  title TEXT NOT NULL,
  -- "" without one.
  cover TEXT NOT NULL,
  vertical_image TEXT NOT NULL,
  -- "1" is a film, "2" a text.
  content_type TEXT NOT NULL,
  duration INTEGER NOT NULL DEFAULT 0,
  film TEXT NOT NULL DEFAULT '',
  -- HTML with [face] codes.
  content TEXT NOT NULL DEFAULT '',
  views INTEGER NOT NULL DEFAULT 0,
  likes INTEGER NOT NULL DEFAULT 0,
  dislikes INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL
);
CREATE INDEX lessons_of_category ON lessons (category_id);

CREATE TABLE watched_lessons (
  uid INTEGER NOT NULL REFERENCES users (uid),
  lesson_id INTEGER NOT NULL REFERENCES lessons (id),
  watched_at INTEGER NOT NULL,
  PRIMARY KEY (uid, lesson_id)
) WITHOUT ROWID;
