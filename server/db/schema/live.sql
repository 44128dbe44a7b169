-- Where somebody teaches, with what he says there now.
CREATE TABLE live_rooms (
  rid INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL UNIQUE REFERENCES users (uid),
  -- What the teacher is, beside the name.
  position TEXT NOT NULL,
  -- HTML with [face] codes.
  advice TEXT NOT NULL DEFAULT '',
  advised_at INTEGER NOT NULL,
  -- Only the teacher may write.
  is_muted INTEGER NOT NULL DEFAULT 0
);

CREATE TABLE live_courses (
  id INTEGER PRIMARY KEY,
  rid INTEGER NOT NULL REFERENCES live_rooms (rid),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- A code of live/categories.ts.
  category TEXT NOT NULL,
  title TEXT NOT NULL,
  description TEXT NOT NULL,
  image TEXT NOT NULL,
  -- Gold coins; 0 is free.
  price INTEGER NOT NULL DEFAULT 0,
  -- 2: viewers can speak with the teacher.
  live_type INTEGER NOT NULL DEFAULT 2,
  -- The address of its replay; "" without one.
  film TEXT NOT NULL DEFAULT '',
  -- The session of the day's programme that it is. These leave the lists when they are over.
  session_id INTEGER REFERENCES live_sessions (id),
  -- Those in the room know that it runs (1), or that it is over (2).
  is_told INTEGER NOT NULL DEFAULT 0,
  -- Names its stream, for those who may watch.
  stream_key TEXT NOT NULL DEFAULT (lower(hex(randomblob(12)))),
  -- The teacher has switched the stream off.
  is_off INTEGER NOT NULL DEFAULT 0,
  -- Applications to speak: 0 closed, 1 open, 2 the teacher has all the speakers he wants.
  rtc_status INTEGER NOT NULL DEFAULT 1,
  begin_at INTEGER NOT NULL,
  end_at INTEGER NOT NULL,
  added_at INTEGER NOT NULL
);
CREATE INDEX live_courses_of_room ON live_courses (rid, begin_at);
CREATE INDEX live_courses_of_user ON live_courses (uid);

-- Short courses that follow one another all day long, in this order and from the beginning again.
CREATE TABLE live_sessions (
  id INTEGER PRIMARY KEY,
  rid INTEGER NOT NULL REFERENCES live_rooms (rid),
  category TEXT NOT NULL,
  title TEXT NOT NULL,
  description TEXT NOT NULL,
  image TEXT NOT NULL,
  price INTEGER NOT NULL,
  live_type INTEGER NOT NULL
);

CREATE TABLE live_bookings (
  course_id INTEGER NOT NULL REFERENCES live_courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  booked_at INTEGER NOT NULL,
  PRIMARY KEY (course_id, uid)
) WITHOUT ROWID;

CREATE TABLE live_purchases (
  course_id INTEGER NOT NULL REFERENCES live_courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  bought_at INTEGER NOT NULL,
  PRIMARY KEY (course_id, uid)
) WITHOUT ROWID;

-- What viewers have given a course, all of an hour in one row.
CREATE TABLE live_hearts (
  id INTEGER PRIMARY KEY,
  course_id INTEGER NOT NULL REFERENCES live_courses (id),
  hearts INTEGER NOT NULL,
  given_at INTEGER NOT NULL
);
CREATE INDEX live_hearts_of_course ON live_hearts (course_id, given_at);

-- Who is in a room now, a row for each connection. Nobody is when the server starts.
CREATE TABLE live_visitors (
  connection TEXT PRIMARY KEY,
  rid INTEGER NOT NULL REFERENCES live_rooms (rid),
  -- Null is a guest.
  uid INTEGER REFERENCES users (uid),
  -- What a guest is called.
  nickname TEXT NOT NULL DEFAULT ''
) WITHOUT ROWID;
CREATE INDEX live_visitors_of_room ON live_visitors (rid);

CREATE TABLE live_messages (
  id INTEGER PRIMARY KEY,
  rid INTEGER NOT NULL REFERENCES live_rooms (rid),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- HTML with [face] codes.
  msg TEXT NOT NULL,
  -- The words that it answers, as the phone has encoded them.
  atcontent TEXT NOT NULL DEFAULT '',
  to_uid INTEGER REFERENCES users (uid),
  -- "withdrawn" by its author, or "deleted" by the house, which the author doesn't see.
  gone TEXT NOT NULL DEFAULT '' CHECK (gone IN ('', 'withdrawn', 'deleted')),
  sent_at INTEGER NOT NULL
);
CREATE INDEX live_messages_of_room ON live_messages (rid, id);

-- Who may not write in a room.
CREATE TABLE live_mutes (
  rid INTEGER NOT NULL REFERENCES live_rooms (rid),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Null has no end.
  end_at INTEGER,
  PRIMARY KEY (rid, uid)
) WITHOUT ROWID;

-- Who wants to speak with the teacher, and who does; the teacher is in the channel too.
CREATE TABLE live_speakers (
  course_id INTEGER NOT NULL REFERENCES live_courses (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "lost": his line broke a moment ago.
  state TEXT NOT NULL CHECK (state IN ('applied', 'accepted', 'speaking', 'lost')),
  -- Signs his token; "" until the teacher has accepted him.
  secret TEXT NOT NULL DEFAULT '',
  accepted_at INTEGER NOT NULL DEFAULT 0,
  -- His connection to the channel.
  connection TEXT NOT NULL DEFAULT '',
  applied_at INTEGER NOT NULL,
  PRIMARY KEY (course_id, uid)
) WITHOUT ROWID;
