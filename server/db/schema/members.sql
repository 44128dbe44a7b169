-- Times are unix seconds in columns that end with _at: they move along while the server rests (see open.ts).

CREATE TABLE institutions (
  id INTEGER PRIMARY KEY,
  name TEXT NOT NULL,
  app_id TEXT NOT NULL UNIQUE,
  secret TEXT NOT NULL
);

CREATE TABLE users (
  uid INTEGER PRIMARY KEY,
  nickname TEXT NOT NULL,
  username TEXT UNIQUE,
  area_code TEXT NOT NULL DEFAULT '+86',
  phone TEXT,
  -- Somebody of the demo, for whom the server writes: whoever registers has a phone.
  is_played INTEGER GENERATED ALWAYS AS (phone IS NULL),
  email TEXT NOT NULL DEFAULT '',
  -- Salt and hash; null means that nobody can sign in with a password.
  password TEXT,
  avatar TEXT NOT NULL DEFAULT '0',
  avatar_frame TEXT NOT NULL DEFAULT '0',
  -- User group; 30 and 31 are institution accounts.
  gid TEXT NOT NULL DEFAULT '1',
  institution_id INTEGER REFERENCES institutions (id),
  exp_level INTEGER NOT NULL DEFAULT 1,
  -- "1" man, "2" woman, "" not said.
  sex TEXT NOT NULL DEFAULT '',
  is_signal TEXT NOT NULL DEFAULT '0',
  had_nick TEXT NOT NULL DEFAULT '1',
  qualification TEXT NOT NULL DEFAULT '',
  first_name TEXT NOT NULL DEFAULT '',
  last_name TEXT NOT NULL DEFAULT '',
  -- What somebody says about himself.
  mood TEXT NOT NULL DEFAULT '',
  -- A code of areas.ts.
  country TEXT NOT NULL DEFAULT '',
  -- Some moment of the day of birth.
  born_at INTEGER,
  -- Behind the head of his home; "" for the client's own picture.
  bg_image TEXT NOT NULL DEFAULT '',
  -- Hundredths of a gold coin; only ledger.ts changes them.
  coins INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
  -- What the house has checked: who he is, that he creates, and his level as a creator.
  is_real_name TEXT NOT NULL DEFAULT '0',
  is_creator TEXT NOT NULL DEFAULT '0',
  creator_level INTEGER NOT NULL DEFAULT 0,
  -- When he last broke the house's rules.
  violated_at INTEGER,
  registered_at INTEGER NOT NULL,
  closed_at INTEGER,
  UNIQUE (area_code, phone)
);

CREATE TABLE sessions (
  token TEXT PRIMARY KEY,
  secret_key TEXT NOT NULL UNIQUE,
  uid INTEGER NOT NULL REFERENCES users (uid),
  device_token TEXT NOT NULL DEFAULT '',
  issued_at INTEGER NOT NULL,
  expires_at INTEGER NOT NULL
);
CREATE INDEX sessions_of_user ON sessions (uid);

CREATE TABLE login_failures (
  account TEXT NOT NULL,
  failed_at INTEGER NOT NULL
);
CREATE INDEX login_failures_of_account ON login_failures (account, failed_at);
CREATE INDEX login_failures_by_time ON login_failures (failed_at);

-- Who follows whom now, and how it came about.
CREATE TABLE follows (
  uid INTEGER NOT NULL REFERENCES users (uid),
  followed_uid INTEGER NOT NULL REFERENCES users (uid),
  followed_at INTEGER NOT NULL,
  PRIMARY KEY (uid, followed_uid)
) WITHOUT ROWID;
CREATE INDEX follows_of_followed ON follows (followed_uid);
CREATE TABLE follow_history (
  uid INTEGER NOT NULL,
  followed_uid INTEGER NOT NULL,
  step INTEGER NOT NULL CHECK (step IN (1, -1)),
  done_at INTEGER NOT NULL
);

CREATE TABLE blocks (
  uid INTEGER NOT NULL REFERENCES users (uid),
  blocked_uid INTEGER NOT NULL REFERENCES users (uid),
  blocked_at INTEGER NOT NULL,
  PRIMARY KEY (uid, blocked_uid)
) WITHOUT ROWID;

CREATE TABLE sign_ins (
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- The day on the user's phone, "yyyy-MM-dd".
  day TEXT NOT NULL,
  signed_at INTEGER NOT NULL,
  -- Of that phone: no other zone begins the next day earlier.
  time_zone TEXT NOT NULL DEFAULT 'Asia/Shanghai',
  PRIMARY KEY (uid, day)
) WITHOUT ROWID;

CREATE TABLE points (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  amount INTEGER NOT NULL,
  reason TEXT NOT NULL,
  -- What it was about: the order of goods, the day that was made up.
  subject TEXT NOT NULL DEFAULT '',
  granted_at INTEGER NOT NULL
);

CREATE TABLE coin_moves (
  id INTEGER PRIMARY KEY,
  -- Null is the house.
  from_uid INTEGER REFERENCES users (uid),
  to_uid INTEGER REFERENCES users (uid),
  amount INTEGER NOT NULL CHECK (amount > 0),
  reason TEXT NOT NULL,
  -- What was paid for, such as a post's id.
  subject TEXT NOT NULL DEFAULT '',
  -- The same request never pays twice.
  request_id TEXT NOT NULL UNIQUE,
  moved_at INTEGER NOT NULL
);
CREATE INDEX coin_moves_from ON coin_moves (from_uid);
CREATE INDEX coin_moves_to ON coin_moves (to_uid);

-- Lines that somebody has taken out of his orders, by the ids of members/orders.ts. What he bought stays his.
CREATE TABLE hidden_orders (
  uid INTEGER NOT NULL REFERENCES users (uid),
  order_id INTEGER NOT NULL,
  PRIMARY KEY (uid, order_id)
) WITHOUT ROWID;

-- Users of an institution's own application that have an account here.
CREATE TABLE institution_users (
  institution_id INTEGER NOT NULL REFERENCES institutions (id),
  institution_user_id TEXT NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  PRIMARY KEY (institution_id, institution_user_id)
) WITHOUT ROWID;

-- Where parcels go, as the form sends them.
CREATE TABLE addresses (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  consignee TEXT NOT NULL,
  area_code TEXT NOT NULL,
  phone TEXT NOT NULL,
  region TEXT NOT NULL,
  province TEXT NOT NULL DEFAULT '',
  city TEXT NOT NULL DEFAULT '',
  district TEXT NOT NULL DEFAULT '',
  address TEXT NOT NULL,
  zip TEXT NOT NULL DEFAULT '',
  is_default TEXT NOT NULL DEFAULT '0',
  is_ez_way TEXT NOT NULL DEFAULT '0'
);
CREATE INDEX addresses_of_user ON addresses (uid);

-- Photos of bank cards, until their number is confirmed.
CREATE TABLE bank_card_photos (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  name TEXT NOT NULL,
  taken_at INTEGER NOT NULL
);

CREATE TABLE bank_cards (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- The bank and its branch.
  name TEXT NOT NULL,
  branch TEXT NOT NULL DEFAULT '',
  -- The last four digits; nothing else of the number is kept.
  num TEXT NOT NULL,
  bound_at INTEGER NOT NULL,
  removed_at INTEGER
);
CREATE INDEX bank_cards_of_user ON bank_cards (uid);

-- What happens to the coins stands in coin_moves.
CREATE TABLE withdrawals (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  bank_card_id INTEGER NOT NULL REFERENCES bank_cards (id),
  coins INTEGER NOT NULL,
  -- "1" asked for, "2" on its way, "3" paid, "4" failed.
  status TEXT NOT NULL DEFAULT '1',
  asked_at INTEGER NOT NULL
);
CREATE INDEX withdrawals_of_user ON withdrawals (uid);

-- Coins that somebody wants to buy. Once they are paid the ledger has them.
CREATE TABLE recharges (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Names its payment page, for whoever was told the address.
  key TEXT NOT NULL UNIQUE,
  coins INTEGER NOT NULL,
  payid TEXT NOT NULL,
  -- "1" waits, "2" paid, "3" refused.
  status TEXT NOT NULL DEFAULT '1',
  asked_at INTEGER NOT NULL
);
CREATE INDEX recharges_of_user ON recharges (uid);
