CREATE TABLE brokers (
  id INTEGER PRIMARY KEY,
  code TEXT NOT NULL UNIQUE,
  name TEXT NOT NULL,
  cover TEXT NOT NULL,
  -- Who supervises it.
  regulator TEXT NOT NULL,
  -- The smallest deposit, in dollars.
  recharge_limit INTEGER NOT NULL,
  description TEXT NOT NULL
);

-- Accounts at brokers. One without a user is there, but nobody has bound it.
CREATE TABLE trade_accounts (
  id INTEGER PRIMARY KEY,
  uid INTEGER REFERENCES users (uid),
  company_code TEXT NOT NULL REFERENCES brokers (code),
  -- Its number there.
  account TEXT NOT NULL,
  -- As the broker knows it: hashed, see passwords.ts.
  password TEXT NOT NULL,
  -- What was paid in, in dollars.
  deposit REAL NOT NULL,
  is_simulate_account TEXT NOT NULL DEFAULT '0',
  -- 1: its broker opened it for practice, whatever its owner says of it.
  is_practice INTEGER NOT NULL DEFAULT 0,
  -- "1": others can copy its trades.
  is_signal TEXT NOT NULL DEFAULT '0',
  status TEXT NOT NULL DEFAULT '1',
  opened_at INTEGER NOT NULL,
  UNIQUE (company_code, account)
);
CREATE INDEX trade_accounts_of_user ON trade_accounts (uid);

-- Whose trades somebody copies, and into which account of his. The id is the number that he sees.
CREATE TABLE follow_orders (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  account_id INTEGER NOT NULL REFERENCES trade_accounts (id),
  followed_uid INTEGER NOT NULL REFERENCES users (uid),
  followed_account_id INTEGER NOT NULL REFERENCES trade_accounts (id),
  -- JSON of FollowRule.
  rules TEXT NOT NULL DEFAULT '[]',
  -- "1" runs, "2" is over, "3" was cancelled.
  status TEXT NOT NULL DEFAULT '1',
  begin_at INTEGER NOT NULL,
  end_at INTEGER NOT NULL
);
CREATE INDEX follow_orders_of_user ON follow_orders (uid);
CREATE INDEX follow_orders_on ON follow_orders (followed_account_id);

-- What these accounts have traded; levels that aren't set are 0. Only trade() of trade.ts changes it.
CREATE TABLE trade_orders (
  account_id INTEGER NOT NULL REFERENCES trade_accounts (id),
  -- The broker's number: the latest of an account is the highest.
  ticket INTEGER NOT NULL,
  -- A code of market.ts.
  symbol TEXT NOT NULL,
  -- 0 buys, 1 sells.
  direction INTEGER NOT NULL,
  lots REAL NOT NULL,
  open_price REAL NOT NULL,
  open_at INTEGER NOT NULL,
  -- All three null while the position is open.
  close_price REAL,
  close_at INTEGER,
  profit REAL,
  take_profit REAL NOT NULL DEFAULT 0,
  stop_loss REAL NOT NULL DEFAULT 0,
  swap REAL NOT NULL DEFAULT 0,
  commission REAL NOT NULL DEFAULT 0,
  -- Of a copy: the subscription that made it, and the ticket of the trader's position.
  follow_order_id INTEGER REFERENCES follow_orders (id),
  copied_ticket INTEGER,
  PRIMARY KEY (account_id, ticket)
) WITHOUT ROWID;
CREATE INDEX open_positions ON trade_orders (account_id) WHERE close_at IS NULL;
CREATE INDEX copied_orders ON trade_orders (follow_order_id) WHERE follow_order_id IS NOT NULL;
