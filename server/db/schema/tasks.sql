-- What people have done here and were rewarded for: each thing once, also when they take it back and do it again.
CREATE TABLE deeds (
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- See base/deeds.ts.
  deed TEXT NOT NULL,
  -- Such as a post's id.
  subject TEXT NOT NULL DEFAULT '',
  done_at INTEGER NOT NULL,
  -- Of the phone: whoever names another zone has no new day there.
  time_zone TEXT NOT NULL DEFAULT 'Asia/Shanghai',
  PRIMARY KEY (uid, deed, subject)
) WITHOUT ROWID;

-- Experience as it came; the level beside a name follows from its sum.
CREATE TABLE experience (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  amount INTEGER NOT NULL,
  reason TEXT NOT NULL,
  subject TEXT NOT NULL DEFAULT '',
  granted_at INTEGER NOT NULL
);
CREATE INDEX experience_of_user ON experience (uid);

CREATE TABLE birthday_gifts (
  uid INTEGER NOT NULL REFERENCES users (uid),
  claimed_at INTEGER NOT NULL
);

CREATE TABLE invitation_codes (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  code TEXT NOT NULL UNIQUE,
  -- "1" ordinary, "2" for a limited time, "3" for a campaign.
  type TEXT NOT NULL DEFAULT '1',
  -- A JSON list: 简体, 繁體, English.
  title TEXT NOT NULL DEFAULT '["","",""]',
  remain INTEGER NOT NULL CHECK (remain >= 0),
  used INTEGER NOT NULL DEFAULT 0,
  -- Points for whoever invites.
  award INTEGER NOT NULL DEFAULT 0,
  made_at INTEGER NOT NULL,
  end_at INTEGER
);
CREATE INDEX invitation_codes_of_user ON invitation_codes (uid);

-- Who came by which code.
CREATE TABLE invitations (
  uid INTEGER PRIMARY KEY REFERENCES users (uid),
  code_id INTEGER NOT NULL REFERENCES invitation_codes (id),
  came_at INTEGER NOT NULL
);
