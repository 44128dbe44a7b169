-- When somebody has last opened something: whoever comes back soon is still on the same reading.
CREATE TABLE last_readings (
  kind TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  -- A user's id, or the phone of a guest.
  reader TEXT NOT NULL,
  read_at INTEGER NOT NULL,
  PRIMARY KEY (kind, target_id, reader)
) WITHOUT ROWID;
