-- What the photos of somebody's identity card say: this server has no eyes to read them.
CREATE TABLE readable_cards (
  uid INTEGER PRIMARY KEY REFERENCES users (uid),
  name TEXT NOT NULL,
  nationality TEXT NOT NULL,
  id_number TEXT NOT NULL
);

-- The card that somebody has shown. Its photos go once the house knows who he is, or after a day.
CREATE TABLE identity_cards (
  uid INTEGER PRIMARY KEY REFERENCES users (uid),
  name TEXT NOT NULL,
  nationality TEXT NOT NULL,
  id_number TEXT NOT NULL,
  -- "0" until the face check has decided, then "1" or "2".
  status TEXT NOT NULL DEFAULT '0',
  face_image BLOB,
  back_image BLOB,
  taken_at INTEGER NOT NULL,
  -- Whoever knows it sees the photos until then.
  photo_key TEXT UNIQUE,
  photo_end_at INTEGER NOT NULL DEFAULT 0
);

-- Begun face checks. Whoever knows the key decides.
CREATE TABLE face_checks (
  key TEXT PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  begun_at INTEGER NOT NULL
);

CREATE TABLE qualifications (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  name TEXT NOT NULL,
  -- A code of the qualification table.
  certify_name TEXT NOT NULL,
  -- As typed.
  introduce_content TEXT NOT NULL,
  -- "0" under review, "1" approved, "2" rejected, "3" expired, "4" wants more material.
  status TEXT NOT NULL DEFAULT '0',
  -- What the reviewer says, as HTML.
  opinion TEXT NOT NULL DEFAULT '',
  -- "1" for the one that stands beside its owner's name.
  is_show TEXT NOT NULL DEFAULT '0',
  -- Addresses, as JSON.
  hyperlinks TEXT NOT NULL DEFAULT '[]',
  trade_log TEXT NOT NULL DEFAULT '[]',
  file_url TEXT NOT NULL DEFAULT '[]',
  images TEXT NOT NULL DEFAULT '[]',
  added_at INTEGER NOT NULL,
  -- When it was last sent for review.
  sent_at INTEGER NOT NULL,
  end_at INTEGER,
  deleted_at INTEGER
);
CREATE INDEX qualifications_of_user ON qualifications (uid);

CREATE TABLE creator_applications (
  uid INTEGER PRIMARY KEY REFERENCES users (uid),
  -- "0" under review, "1" approved, "2" not granted.
  status TEXT NOT NULL DEFAULT '0',
  applied_at INTEGER NOT NULL
);
