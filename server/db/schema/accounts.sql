-- The living SMS code of a phone for one purpose.
CREATE TABLE sms_codes (
  area_code TEXT NOT NULL,
  phone TEXT NOT NULL,
  purpose TEXT NOT NULL,
  code TEXT NOT NULL,
  wrong_tries INTEGER NOT NULL DEFAULT 0,
  -- Those on a phone where its owner has signed in before.
  own_wrong_tries INTEGER NOT NULL DEFAULT 0,
  sent_at INTEGER NOT NULL,
  PRIMARY KEY (area_code, phone, purpose)
) WITHOUT ROWID;

-- Every message of the last day, also after its code is used up.
CREATE TABLE sms_sends (
  area_code TEXT NOT NULL,
  phone TEXT NOT NULL,
  -- Which installation of the client asked for it, or from where.
  device TEXT NOT NULL,
  address TEXT NOT NULL,
  sent_at INTEGER NOT NULL
);

-- From where a user has signed in before: wrong passwords that others type elsewhere don't keep him out there.
CREATE TABLE known_installs (
  uid INTEGER NOT NULL REFERENCES users (uid),
  install_id TEXT NOT NULL,
  PRIMARY KEY (uid, install_id)
) WITHOUT ROWID;
CREATE INDEX users_of_install ON known_installs (install_id);

-- Which installation of the client, or place in the network, has proved a phone and may set its password, once.
CREATE TABLE password_grants (
  device TEXT NOT NULL,
  area_code TEXT NOT NULL,
  phone TEXT NOT NULL,
  granted_at INTEGER NOT NULL,
  PRIMARY KEY (device, area_code, phone)
) WITHOUT ROWID;

-- Slider captchas: where the gap is, and the proof of one that was passed.
CREATE TABLE captchas (
  session_id TEXT PRIMARY KEY,
  -- Thousandths of the picture's width.
  gap INTEGER NOT NULL,
  token TEXT,
  sig TEXT,
  made_at INTEGER NOT NULL
) WITHOUT ROWID;
