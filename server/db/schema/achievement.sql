-- Who holds which title; up to three of them are shown beside the name.
CREATE TABLE user_titles (
  uid INTEGER NOT NULL REFERENCES users (uid),
  title_id INTEGER NOT NULL,
  -- Its place beside the name, from 1; 0 is none.
  shown INTEGER NOT NULL DEFAULT 0,
  awarded_at INTEGER NOT NULL,
  PRIMARY KEY (uid, title_id)
) WITHOUT ROWID;

-- What the points shop offers. Names and texts are JSON lists: 简体, 繁體, English.
CREATE TABLE goods (
  id INTEGER PRIMARY KEY,
  -- A card by what it does, such as "expansion"; "parcel" or "illustration". See base/goods.ts.
  type TEXT NOT NULL,
  name TEXT NOT NULL,
  -- A JSON list of addresses.
  images TEXT NOT NULL,
  -- "1" points, "2" gold coins, "3" both, "4" one of them.
  exchange_type TEXT NOT NULL,
  score INTEGER NOT NULL DEFAULT 0,
  dianquan REAL NOT NULL DEFAULT 0,
  -- The part of both that is to be paid. Points stay whole.
  discount REAL NOT NULL DEFAULT 1,
  remain INTEGER NOT NULL CHECK (remain >= 0),
  limited TEXT NOT NULL DEFAULT '0',
  is_recommended INTEGER NOT NULL DEFAULT 0,
  -- Who may have it: from this level on, with a qualification, with a certified name.
  level INTEGER NOT NULL DEFAULT 0,
  for_qualified INTEGER NOT NULL DEFAULT 0,
  for_certified INTEGER NOT NULL DEFAULT 0,
  -- What a card does that much of, such as members that it makes room for.
  amount INTEGER NOT NULL DEFAULT 0,
  -- How long a card can be used; null is always.
  days INTEGER,
  description TEXT NOT NULL DEFAULT '["","",""]',
  exchange_desc TEXT NOT NULL DEFAULT '["","",""]',
  use_desc TEXT NOT NULL DEFAULT '["","",""]',
  -- The picture that is paid for: only buyers learn its address.
  illustration TEXT NOT NULL DEFAULT ''
);

-- What somebody has got for points and coins: each row is an order, and a card to use.
CREATE TABLE user_goods (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  goods_id INTEGER NOT NULL REFERENCES goods (id),
  score INTEGER NOT NULL DEFAULT 0,
  -- Hundredths of a gold coin.
  coins INTEGER NOT NULL DEFAULT 0,
  -- Where a parcel goes, as one line.
  address TEXT NOT NULL DEFAULT '',
  logistics_company TEXT NOT NULL DEFAULT '',
  logistics TEXT NOT NULL DEFAULT '',
  bought_at INTEGER NOT NULL,
  end_at INTEGER,
  -- When a card was used or a parcel sent.
  used_at INTEGER,
  -- The circle.
  used_for INTEGER
);
CREATE INDEX goods_of_user ON user_goods (uid);
