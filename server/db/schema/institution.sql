CREATE TABLE institution_support (
  institution_id INTEGER PRIMARY KEY REFERENCES institutions (id),
  can_contact INTEGER NOT NULL DEFAULT 1,
  -- A web page of the institution's own; only changeSupport() writes it.
  online_cs_url TEXT NOT NULL DEFAULT '',
  online_cs_mzmzid TEXT NOT NULL DEFAULT ''
);
