CREATE TABLE news_articles (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  -- Addresses, as JSON.
  images TEXT NOT NULL,
  -- What it is about, as a word.
  column_id TEXT NOT NULL DEFAULT '',
  specialtopic_id INTEGER REFERENCES special_topics (id),
  -- "1" is recommended by the house.
  excellent TEXT NOT NULL DEFAULT '0',
  -- "1" takes comments.
  canreply TEXT NOT NULL DEFAULT '1',
  -- Counts beside the rows that they count.
  readings INTEGER NOT NULL DEFAULT 0,
  likes INTEGER NOT NULL DEFAULT 0,
  replies INTEGER NOT NULL DEFAULT 0,
  shares INTEGER NOT NULL DEFAULT 0,
  published_at INTEGER NOT NULL
);

-- What gathers articles around one theme.
CREATE TABLE special_topics (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL,
  image TEXT NOT NULL,
  summary TEXT NOT NULL,
  -- Titles of topics of the community, as JSON.
  hot_words TEXT NOT NULL DEFAULT '[]',
  -- {title, url} as JSON.
  links TEXT NOT NULL DEFAULT '[]',
  readings INTEGER NOT NULL DEFAULT 0,
  added_at INTEGER NOT NULL
);

-- The stream of short market news.
CREATE TABLE news_flashes (
  id INTEGER PRIMARY KEY,
  -- "118" is the release of an economic figure.
  type TEXT NOT NULL DEFAULT '1',
  -- "1" to "3".
  importance TEXT NOT NULL,
  title TEXT NOT NULL,
  -- In the other languages, where it has them.
  title_tw TEXT NOT NULL DEFAULT '',
  title_en TEXT NOT NULL DEFAULT '',
  -- More about it as HTML, for its own page.
  content TEXT NOT NULL DEFAULT '',
  content_tw TEXT NOT NULL DEFAULT '',
  content_en TEXT NOT NULL DEFAULT '',
  -- What it favours, what it weighs on, and the verdict, joined by "|".
  analysis TEXT NOT NULL DEFAULT '',
  -- Which figure it is: its values come from releases.ts.
  release_id INTEGER UNIQUE,
  published_at INTEGER NOT NULL
);
CREATE INDEX news_flashes_by_time ON news_flashes (published_at);

CREATE TABLE strategies (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL,
  title_tw TEXT NOT NULL,
  title_en TEXT NOT NULL,
  image TEXT NOT NULL,
  -- HTML.
  paragraph TEXT NOT NULL,
  paragraph_tw TEXT NOT NULL,
  paragraph_en TEXT NOT NULL,
  added_at INTEGER NOT NULL
);

CREATE TABLE adverts (
  id INTEGER PRIMARY KEY,
  cover TEXT NOT NULL,
  cover_tw TEXT NOT NULL,
  cover_en TEXT NOT NULL,
  url TEXT NOT NULL DEFAULT '',
  -- "1" opens a page of the client.
  ext_links TEXT NOT NULL DEFAULT '0',
  internal_page TEXT NOT NULL DEFAULT '',
  params TEXT NOT NULL DEFAULT '',
  fullscreen TEXT NOT NULL DEFAULT '0'
);

-- What the community home tells everybody: "message" for its bar, "alert" for the dialog.
CREATE TABLE announcements (
  id INTEGER PRIMARY KEY,
  kind TEXT NOT NULL,
  code TEXT NOT NULL DEFAULT '',
  -- JSON: each in the client's three languages. The content is HTML.
  title TEXT NOT NULL,
  content TEXT NOT NULL,
  version TEXT
);

CREATE TABLE hot_words (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL
);

-- What words of the markets mean.
CREATE TABLE encyclopedia (
  id INTEGER PRIMARY KEY,
  title TEXT NOT NULL,
  -- With which letter it begins when it is spoken.
  initial TEXT NOT NULL,
  category TEXT NOT NULL,
  content TEXT NOT NULL,
  page_at INTEGER NOT NULL
);
