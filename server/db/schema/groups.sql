-- Circles. Prices are gold coins, 0 isn't offered.
CREATE TABLE groups (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  cover TEXT NOT NULL,
  description TEXT NOT NULL,
  -- What it is about, as a word.
  topic_type TEXT NOT NULL DEFAULT '',
  -- Who runs it.
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "0" under review, "1" open, "2" dissolved.
  status TEXT NOT NULL DEFAULT '1',
  -- "private" is for its members alone.
  privacy_type TEXT NOT NULL DEFAULT 'public',
  -- "1" costs something, and only members read it.
  pay_type TEXT NOT NULL DEFAULT '0',
  payvalue INTEGER NOT NULL DEFAULT 0,
  year_payvalue INTEGER NOT NULL DEFAULT 0,
  quarter_payvalue INTEGER NOT NULL DEFAULT 0,
  monthly_payvalue INTEGER NOT NULL DEFAULT 0,
  -- Instead of payvalue, between these times.
  sales_payvalue INTEGER NOT NULL DEFAULT 0,
  sales_begin_at INTEGER,
  sales_end_at INTEGER,
  -- What somebody is asked who wants to join, as a JSON list of texts.
  questions TEXT NOT NULL DEFAULT '[]',
  -- How many members it has room for.
  places INTEGER NOT NULL DEFAULT 500,
  is_official TEXT NOT NULL DEFAULT '0',
  chat_id INTEGER REFERENCES chats (id),
  added_at INTEGER NOT NULL
);

-- The owner is one of them.
CREATE TABLE group_members (
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  is_admin TEXT NOT NULL DEFAULT '0',
  accept_notice TEXT NOT NULL DEFAULT '1',
  -- "1": pinned in his own lists.
  top TEXT NOT NULL DEFAULT '0',
  -- Until then he may not write there.
  mute_end_at INTEGER,
  -- Of who pays: a GroupSubscriptionType, the last price, whether the next time is paid by itself, and when this one ends.
  subscription_type INTEGER,
  paid INTEGER NOT NULL DEFAULT 0,
  renew INTEGER NOT NULL DEFAULT 0,
  end_at INTEGER,
  -- He has a notice that it ends soon; the day on which the circle last reminded him.
  is_end_told INTEGER NOT NULL DEFAULT 0,
  reminded_on TEXT NOT NULL DEFAULT '',
  joined_at INTEGER NOT NULL,
  PRIMARY KEY (group_id, uid)
) WITHOUT ROWID;
CREATE INDEX groups_of_user ON group_members (uid);
CREATE INDEX memberships_by_end ON group_members (end_at);

-- Who was a member, and until when.
CREATE TABLE group_departures (
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  joined_at INTEGER NOT NULL,
  left_at INTEGER NOT NULL,
  -- Who was muted is so when he comes back.
  mute_end_at INTEGER
);
CREATE INDEX departures_from_group ON group_departures (group_id, left_at);

-- Who asked to be let in, with the questions as they read then.
CREATE TABLE group_applications (
  id INTEGER PRIMARY KEY,
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- [{question, answer}] as JSON.
  answers TEXT NOT NULL DEFAULT '[]',
  -- "0" waits, "1" was let in, "2" was turned down.
  status TEXT NOT NULL DEFAULT '0',
  applied_at INTEGER NOT NULL,
  decided_at INTEGER
);
CREATE UNIQUE INDEX waiting_applications ON group_applications (group_id, uid) WHERE status = '0';

-- What members think of a circle, one rating for each. The owner's answer is a comment on it.
CREATE TABLE group_ratings (
  id INTEGER PRIMARY KEY,
  group_id INTEGER NOT NULL REFERENCES groups (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  stars INTEGER NOT NULL CHECK (stars BETWEEN 1 AND 5),
  -- As typed.
  comment TEXT NOT NULL,
  rated_at INTEGER NOT NULL,
  UNIQUE (group_id, uid)
);
