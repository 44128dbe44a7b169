-- Contests, and activities that only ask for articles.
CREATE TABLE contests (
  id INTEGER PRIMARY KEY,
  code TEXT NOT NULL UNIQUE,
  title TEXT NOT NULL,
  image TEXT NOT NULL,
  -- "plain", "final" with its weeks and side activities, or "articles" without trades.
  kind TEXT NOT NULL,
  -- 1: the prizes grow with the number of people who sign up.
  has_pool INTEGER NOT NULL DEFAULT 0,
  -- The topic on whose page it stands.
  topic TEXT NOT NULL DEFAULT '',
  -- The names of a final's side activities begin with it: "总决赛" has the topic "总决赛竞猜", for example.
  side_name TEXT NOT NULL DEFAULT '',
  -- Whoever publishes a post with this topic signs up.
  apply_topic TEXT NOT NULL DEFAULT '',
  -- HTML.
  info TEXT NOT NULL DEFAULT '',
  rules TEXT NOT NULL DEFAULT '',
  join_from_at INTEGER NOT NULL,
  join_until_at INTEGER NOT NULL,
  -- From then on one signs up on the activity's own page.
  warm_at INTEGER NOT NULL,
  begin_at INTEGER NOT NULL,
  end_at INTEGER NOT NULL,
  -- Until when the ranks are worked out; after the end they stay.
  counted_at INTEGER,
  -- When the coins of a final were paid.
  awarded_at INTEGER
);

-- Who has won coins in a final and beside it; only awardCoins() writes it, once.
CREATE TABLE contest_awards (
  contest_id INTEGER NOT NULL REFERENCES contests (id),
  -- What for: a key of prizes in awards.ts.
  prize TEXT NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Among those who have won the same, from 0.
  place INTEGER NOT NULL,
  PRIMARY KEY (contest_id, prize, uid)
) WITHOUT ROWID;

-- Whom people name for the first three places of a final; only keepGuess() writes it, once for each.
CREATE TABLE contest_guesses (
  contest_id INTEGER NOT NULL REFERENCES contests (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- JSON: the uids by their places, null for one that is left out.
  people TEXT NOT NULL,
  -- The post that says it, perhaps deleted.
  post_id INTEGER NOT NULL REFERENCES posts (id),
  guessed_at INTEGER NOT NULL,
  PRIMARY KEY (contest_id, uid)
) WITHOUT ROWID;

-- Who has signed up. The figures are those of the last count, and only count() of count.ts changes them.
CREATE TABLE contest_entries (
  contest_id INTEGER NOT NULL REFERENCES contests (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Null until he has bound one. Whoever has it later doesn't take part with it again.
  account_id INTEGER REFERENCES trade_accounts (id),
  -- "1" signed up, "2" takes part, "3" quit, "4" excluded, "5" out of money.
  status TEXT NOT NULL DEFAULT '1',
  joined_at INTEGER NOT NULL,
  ended_at INTEGER,
  place INTEGER,
  score REAL NOT NULL DEFAULT 0,
  profit REAL NOT NULL DEFAULT 0,
  -- Parts of 1, as are the next two.
  profit_rate REAL NOT NULL DEFAULT 0,
  win_rate REAL NOT NULL DEFAULT 0,
  max_drawdown REAL NOT NULL DEFAULT 0,
  total_lots REAL NOT NULL DEFAULT 0,
  close_num INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (contest_id, uid)
) WITHOUT ROWID;
CREATE UNIQUE INDEX contest_accounts ON contest_entries (account_id, contest_id);
