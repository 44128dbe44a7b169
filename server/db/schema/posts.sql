CREATE TABLE posts (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- "1" short, "2" long article, "3" and "5" video, "4" bounty, "6" titled.
  type TEXT NOT NULL DEFAULT '1',
  category TEXT NOT NULL DEFAULT '0',
  title TEXT NOT NULL DEFAULT '',
  -- As it was typed; HTML for the types 2 and 6.
  content TEXT NOT NULL,
  -- Addresses, as JSON.
  images TEXT NOT NULL DEFAULT '[]',
  video TEXT NOT NULL DEFAULT '0',
  -- Above 0 the house recommends it before all others, the highest first.
  top INTEGER NOT NULL DEFAULT 0,
  quote_module TEXT,
  quote_id INTEGER,
  vote_title TEXT,
  vote_end_at INTEGER,
  -- Gold coins.
  price INTEGER NOT NULL DEFAULT 0,
  -- "1" lets everybody read the beginning.
  support_preview TEXT NOT NULL DEFAULT '1',
  -- "1": the author says that it is his own work.
  original_statement TEXT NOT NULL DEFAULT '0',
  -- The activity that it takes part in.
  contest_id INTEGER REFERENCES contests (id),
  -- Under which a host application knows what was shared.
  institution_share_id TEXT NOT NULL DEFAULT '',
  -- Gold coins that the house keeps for the best answers, what is left of them, and what each answer earns.
  bounty INTEGER,
  bounty_left INTEGER,
  bounty_share INTEGER,
  bounty_end_at INTEGER,
  added_at INTEGER NOT NULL,
  updated_at INTEGER NOT NULL,
  -- "only_me" is for its author alone, "" for everybody who may see the place where it stands.
  private TEXT NOT NULL DEFAULT '',
  -- In the future for a post that is scheduled or under review, which nobody sees until then.
  published_at INTEGER NOT NULL,
  -- When the review of it ends; null without one. What isn't published by then was refused.
  review_end_at INTEGER,
  deleted_at INTEGER,
  -- Counts beside the rows that they count.
  likes INTEGER NOT NULL DEFAULT 0,
  replies INTEGER NOT NULL DEFAULT 0,
  readings INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX posts_of_user ON posts (uid);

-- How often a post was read in the hour that began then.
CREATE TABLE post_readings (
  post_id INTEGER NOT NULL REFERENCES posts (id),
  hour_at INTEGER NOT NULL,
  readings INTEGER NOT NULL
);
CREATE INDEX readings_of_post ON post_readings (post_id, hour_at);

CREATE TABLE post_topics (
  post_id INTEGER NOT NULL REFERENCES posts (id),
  topic_id INTEGER NOT NULL REFERENCES topics (id),
  PRIMARY KEY (topic_id, post_id)
) WITHOUT ROWID;
CREATE INDEX topics_of_post ON post_topics (post_id);

CREATE TABLE post_groups (
  post_id INTEGER NOT NULL REFERENCES posts (id),
  group_id INTEGER NOT NULL REFERENCES groups (id),
  -- Flags that the managers of the group set.
  group_top TEXT NOT NULL DEFAULT '0',
  group_cream TEXT NOT NULL DEFAULT '0',
  group_notice TEXT NOT NULL DEFAULT '0',
  group_preview TEXT NOT NULL DEFAULT '0',
  PRIMARY KEY (post_id, group_id)
) WITHOUT ROWID;
CREATE INDEX posts_of_group ON post_groups (group_id);

-- Who is meant by an "@name" in a post or in a comment.
CREATE TABLE mentions (
  -- "community_article" or "comment".
  kind TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- As it was typed.
  nickname TEXT NOT NULL,
  PRIMARY KEY (kind, target_id, uid)
) WITHOUT ROWID;

-- Votes in posts and in topics.
CREATE TABLE vote_options (
  id INTEGER PRIMARY KEY,
  -- "post" or "topic".
  kind TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  content TEXT NOT NULL
);
CREATE INDEX options_of_vote ON vote_options (kind, target_id);
CREATE TABLE votes (
  kind TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  option_id INTEGER NOT NULL REFERENCES vote_options (id),
  voted_at INTEGER NOT NULL,
  PRIMARY KEY (kind, target_id, uid)
) WITHOUT ROWID;

-- A trade that its owner shows in a post. Prices are texts, as the trading account writes them; "0" is not set.
CREATE TABLE shown_orders (
  post_id INTEGER PRIMARY KEY REFERENCES posts (id),
  account_id INTEGER NOT NULL REFERENCES trade_accounts (id),
  -- Its ticket there.
  order_id TEXT NOT NULL,
  symbol TEXT NOT NULL,
  order_direction TEXT NOT NULL,
  lots TEXT NOT NULL,
  open_at INTEGER NOT NULL,
  open_price TEXT NOT NULL,
  -- Null while the position is open.
  close_at INTEGER,
  close_price TEXT NOT NULL DEFAULT '0',
  take_profit TEXT NOT NULL DEFAULT '0',
  stop_loss TEXT NOT NULL DEFAULT '0',
  profit REAL NOT NULL,
  added_at INTEGER NOT NULL,
  -- When it was published, and once more when the position closed.
  figures_at INTEGER NOT NULL
);
CREATE INDEX posts_that_show ON shown_orders (account_id, order_id);

CREATE TABLE post_purchases (
  post_id INTEGER NOT NULL REFERENCES posts (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  bought_at INTEGER NOT NULL,
  PRIMARY KEY (post_id, uid)
) WITHOUT ROWID;

CREATE TABLE tips (
  id INTEGER PRIMARY KEY,
  post_id INTEGER NOT NULL REFERENCES posts (id),
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- Gold coins.
  coins INTEGER NOT NULL,
  words TEXT NOT NULL DEFAULT '',
  tipped_at INTEGER NOT NULL
);
CREATE INDEX tips_of_post ON tips (post_id);

CREATE TABLE collected_posts (
  uid INTEGER NOT NULL REFERENCES users (uid),
  post_id INTEGER NOT NULL REFERENCES posts (id),
  collected_at INTEGER NOT NULL,
  PRIMARY KEY (uid, post_id)
) WITHOUT ROWID;

CREATE TABLE uninteresting_posts (
  uid INTEGER NOT NULL REFERENCES users (uid),
  post_id INTEGER NOT NULL REFERENCES posts (id),
  hidden_at INTEGER NOT NULL,
  PRIMARY KEY (uid, post_id)
) WITHOUT ROWID;

-- Comments on posts, news and answers; the kinds are the client's words.
CREATE TABLE comments (
  id INTEGER PRIMARY KEY,
  comment_type TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  -- The comment under which a reply stands; 0 for a floor of its own.
  floor_id INTEGER NOT NULL DEFAULT 0,
  -- The reply that is answered; 0 for the floor itself.
  reply_id INTEGER NOT NULL DEFAULT 0,
  uid INTEGER NOT NULL REFERENCES users (uid),
  -- As it was typed.
  content TEXT NOT NULL,
  likes INTEGER NOT NULL DEFAULT 0,
  replies INTEGER NOT NULL DEFAULT 0,
  -- When the author of a bounty adopted it.
  adopted_at INTEGER,
  added_at INTEGER NOT NULL,
  deleted_at INTEGER
);
CREATE INDEX comments_of_target ON comments (comment_type, target_id, floor_id);

-- Whatever can be liked, by the client's words for its kind.
CREATE TABLE likes (
  like_type TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  liked_at INTEGER NOT NULL,
  PRIMARY KEY (like_type, target_id, uid)
) WITHOUT ROWID;

-- What somebody said no to; a deed of its own, beside a like.
CREATE TABLE dislikes (
  hit_type TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  uid INTEGER NOT NULL REFERENCES users (uid),
  disliked_at INTEGER NOT NULL,
  PRIMARY KEY (hit_type, target_id, uid)
) WITHOUT ROWID;

CREATE TABLE shares (
  uid INTEGER REFERENCES users (uid),
  module TEXT NOT NULL,
  target_id INTEGER NOT NULL,
  share_type TEXT NOT NULL,
  group_id TEXT NOT NULL,
  content_type TEXT NOT NULL,
  shared_at INTEGER NOT NULL
);
CREATE INDEX shares_of_target ON shares (module, target_id);

-- Suggestions, complaints, messages and reports.
CREATE TABLE feedback (
  id INTEGER PRIMARY KEY,
  uid INTEGER NOT NULL REFERENCES users (uid),
  type INTEGER NOT NULL,
  content TEXT NOT NULL,
  attachments TEXT NOT NULL,
  target_category TEXT NOT NULL,
  target TEXT NOT NULL,
  target_id TEXT NOT NULL,
  sent_at INTEGER NOT NULL
);
