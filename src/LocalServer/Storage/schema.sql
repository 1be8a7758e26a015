-- A commit is in the journal before its reply goes out, so it survives a kill of the server.
PRAGMA journal_mode = WAL;
PRAGMA synchronous = NORMAL;

-- All that belongs to a player hangs on their account or their person, and is overwritten when it goes with it.
PRAGMA foreign_keys = ON;
PRAGMA secure_delete = ON;

CREATE TABLE IF NOT EXISTS accounts (
  id INTEGER PRIMARY KEY,
  -- These follow the uploaded save; the last one is the moment at which the player has joined the contest.
  name TEXT NOT NULL DEFAULT '',
  country TEXT NOT NULL DEFAULT '',
  fireworks INTEGER NOT NULL DEFAULT 0,
  joined INTEGER NOT NULL DEFAULT 0,
  division INTEGER NOT NULL DEFAULT 0,
  -- The start of the contest that has moved the division last.
  judged INTEGER NOT NULL DEFAULT -1,
  -- So many have ever entered the player's code, also those who have left since.
  guests INTEGER NOT NULL DEFAULT 0
);

CREATE TABLE IF NOT EXISTS tokens (
  digest TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE
);

-- What players give to their friends, one for each account. It opens nothing, so it needn't be hidden here.
CREATE TABLE IF NOT EXISTS codes (
  account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  code TEXT NOT NULL UNIQUE
);

-- A session without a device has ended as a login. Older games and servers have taken it for the invite code, and as that it goes on.
CREATE TABLE IF NOT EXISTS sessions (
  digest TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  device TEXT,
  UNIQUE (account, device)
);

-- When a session was used last, and by whom.
CREATE TABLE IF NOT EXISTS logins (
  session TEXT PRIMARY KEY REFERENCES sessions ON DELETE CASCADE,
  time INTEGER NOT NULL,
  person TEXT REFERENCES people ON DELETE SET NULL
);
CREATE INDEX IF NOT EXISTS logins_by_person ON logins (person);

CREATE TABLE IF NOT EXISTS saves (
  account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  date INTEGER NOT NULL,
  session TEXT NOT NULL,
  state TEXT NOT NULL
);

CREATE TABLE IF NOT EXISTS scores (
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  level TEXT NOT NULL,
  score INTEGER NOT NULL,
  PRIMARY KEY (account, level)
);

-- All scores of an account as the wire has them from when somebody asks until one changes.
CREATE TABLE IF NOT EXISTS score_lists (
  account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  list TEXT NOT NULL
);
CREATE TRIGGER IF NOT EXISTS score_added AFTER INSERT ON scores BEGIN DELETE FROM score_lists WHERE account = NEW.account; END;
CREATE TRIGGER IF NOT EXISTS score_raised AFTER UPDATE ON scores WHEN NEW.score != OLD.score BEGIN DELETE FROM score_lists WHERE account = NEW.account; END;

CREATE TABLE IF NOT EXISTS invites (
  guest INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  host INTEGER REFERENCES accounts ON DELETE SET NULL,
  name TEXT NOT NULL,
  told INTEGER NOT NULL DEFAULT 0
);

CREATE TABLE IF NOT EXISTS purchases (
  id TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  -- The one that asked first.
  device TEXT
);

CREATE TABLE IF NOT EXISTS reports (
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  time INTEGER NOT NULL,
  event TEXT NOT NULL,
  body TEXT NOT NULL
);
CREATE INDEX IF NOT EXISTS reports_by_account ON reports (account);

-- The social network.
CREATE TABLE IF NOT EXISTS people (
  id TEXT PRIMARY KEY,
  name TEXT NOT NULL UNIQUE COLLATE NOCASE,
  picture TEXT NOT NULL,
  salt BLOB NOT NULL,
  password BLOB NOT NULL,
  account INTEGER REFERENCES accounts ON DELETE CASCADE
);
CREATE INDEX IF NOT EXISTS people_by_account ON people (account);

CREATE TABLE IF NOT EXISTS people_tokens (
  digest TEXT PRIMARY KEY,
  person TEXT NOT NULL REFERENCES people ON DELETE CASCADE
);

-- Where somebody has played under their name: whoever guesses their password elsewhere doesn't keep these waiting.
CREATE TABLE IF NOT EXISTS people_devices (
  person TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  device TEXT NOT NULL,
  PRIMARY KEY (person, device)
);

-- Lives that wait, and asks for one.
CREATE TABLE IF NOT EXISTS messages (
  sender TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  is_ask INTEGER NOT NULL
);
CREATE INDEX IF NOT EXISTS messages_waiting ON messages (receiver, is_ask, sender);
CREATE INDEX IF NOT EXISTS messages_by_sender ON messages (sender);

CREATE TABLE IF NOT EXISTS lives_sent (
  sender TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  time INTEGER NOT NULL,
  PRIMARY KEY (sender, receiver)
);

-- The latest of each person. A game that has missed the answer shows its ticket again.
CREATE TABLE IF NOT EXISTS lives_taken (
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  ticket TEXT NOT NULL,
  PRIMARY KEY (receiver, ticket)
);

-- An account with the person who shows for it, if any.
CREATE VIEW IF NOT EXISTS players AS
  SELECT a.*, ifnull(p.id, '') AS person, ifnull(p.name, '') AS person_name, ifnull(p.picture, '') AS picture
  FROM accounts a LEFT JOIN people p ON p.rowid = (SELECT max(rowid) FROM people WHERE account = a.id);

-- Whoever logs in or buys without end stores no end of rows: the oldest go, long after any player has forgotten them.
CREATE INDEX IF NOT EXISTS tokens_by_account ON tokens (account);
CREATE TRIGGER IF NOT EXISTS most_tokens AFTER INSERT ON tokens BEGIN
  DELETE FROM tokens WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM tokens WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 1000);
END;
CREATE INDEX IF NOT EXISTS sessions_by_account ON sessions (account);
CREATE TRIGGER IF NOT EXISTS most_sessions AFTER INSERT ON sessions BEGIN
  DELETE FROM sessions WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM sessions WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 5000);
END;
CREATE INDEX IF NOT EXISTS purchases_by_account ON purchases (account);
CREATE TRIGGER IF NOT EXISTS most_purchases AFTER INSERT ON purchases BEGIN
  DELETE FROM purchases WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM purchases WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 5000);
END;
CREATE TRIGGER IF NOT EXISTS most_people_devices AFTER INSERT ON people_devices BEGIN
  DELETE FROM people_devices WHERE person = NEW.person
    AND rowid <= (SELECT rowid FROM people_devices WHERE person = NEW.person ORDER BY rowid DESC LIMIT 1 OFFSET 1000);
END;
CREATE INDEX IF NOT EXISTS people_tokens_by_person ON people_tokens (person);
CREATE TRIGGER IF NOT EXISTS most_people_tokens AFTER INSERT ON people_tokens BEGIN
  DELETE FROM people_tokens WHERE person = NEW.person
    AND rowid <= (SELECT rowid FROM people_tokens WHERE person = NEW.person ORDER BY rowid DESC LIMIT 1 OFFSET 1000);
END;
