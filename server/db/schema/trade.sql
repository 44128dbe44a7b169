-- Accounts at brokers that people have bound.
CREATE TABLE trade_accounts (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  company_code TEXT NOT NULL,
  company_name TEXT NOT NULL,
  -- Its number there.
  account TEXT NOT NULL,
  is_simulate_account TEXT NOT NULL DEFAULT '0',
  -- "1": others can copy its trades.
  is_signal TEXT NOT NULL DEFAULT '0',
  status TEXT NOT NULL DEFAULT '1',
  bound_at INTEGER NOT NULL,
  UNIQUE (company_code, account)
);
CREATE INDEX trade_accounts_of_user ON trade_accounts (uid);

-- What these accounts have traded; levels that aren't set are 0.
CREATE TABLE trade_orders (
  account_id INTEGER NOT NULL REFERENCES trade_accounts (id),
  -- The broker's number.
  ticket INTEGER NOT NULL,
  -- A code of market.ts.
  symbol TEXT NOT NULL,
  -- 0 buys, 1 sells.
  direction INTEGER NOT NULL,
  lots REAL NOT NULL,
  open_price REAL NOT NULL,
  open_at INTEGER NOT NULL,
  -- Both null while the position is open.
  close_price REAL,
  close_at INTEGER,
  take_profit REAL NOT NULL DEFAULT 0,
  stop_loss REAL NOT NULL DEFAULT 0,
  swap REAL NOT NULL DEFAULT 0,
  commission REAL NOT NULL DEFAULT 0,
  PRIMARY KEY (account_id, ticket)
) WITHOUT ROWID;
