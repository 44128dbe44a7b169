CREATE TABLE institution_support (
  institution_id INTEGER PRIMARY KEY REFERENCES institutions (id),
  can_contact INTEGER NOT NULL DEFAULT 1,
  -- A web page of the institution's own; only changeSupport() writes it.
  online_cs_url TEXT NOT NULL DEFAULT '',
  online_cs_mzmzid TEXT NOT NULL DEFAULT ''
);

-- How institutions asked to be certified. They do it on paper; the house enters it.
CREATE TABLE institution_applications (
  id INTEGER PRIMARY KEY,
  institution_id INTEGER NOT NULL REFERENCES institutions (id),
  name TEXT NOT NULL,
  icon TEXT NOT NULL,
  cover TEXT NOT NULL,
  -- A code of institution_types; "1" is a broker, who has a regulator.
  type TEXT NOT NULL,
  regulator TEXT NOT NULL DEFAULT '',
  official_linkurl TEXT NOT NULL,
  contact_address TEXT NOT NULL,
  documents TEXT NOT NULL,
  contact_name TEXT NOT NULL,
  contact_phone_area TEXT NOT NULL,
  contact_phone TEXT NOT NULL,
  comment TEXT NOT NULL DEFAULT '',
  status TEXT NOT NULL DEFAULT 'waiting',
  added_at INTEGER NOT NULL
);
