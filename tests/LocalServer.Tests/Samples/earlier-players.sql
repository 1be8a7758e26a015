PRAGMA foreign_keys=OFF;
BEGIN TRANSACTION;
CREATE TABLE accounts (
  id INTEGER PRIMARY KEY,
  -- These follow the uploaded save; the last one is the moment at which the player has joined the contest.
  name TEXT NOT NULL DEFAULT '',
  country TEXT NOT NULL DEFAULT '',
  fireworks INTEGER NOT NULL DEFAULT 0,
  joined INTEGER NOT NULL DEFAULT 0,
  division INTEGER NOT NULL DEFAULT 0,
  -- The start of the contest that has moved the division last.
  judged INTEGER NOT NULL DEFAULT -1
);
INSERT INTO accounts VALUES(867632321,'the town','',9,0,0,-1);
CREATE TABLE tokens (
  digest TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE
);
INSERT INTO tokens VALUES('3B1CB0EB70870C812FD2AEC5E463801CED0916A112EC1481F979DE19A88175CB',867632321);
CREATE TABLE sessions (
  digest TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  device TEXT,
  UNIQUE (account, device)
);
INSERT INTO sessions VALUES('221A2A701224149126EAE4976379876F299D5CDCE2BEF2EE306FE1ADA66D366B',867632321,'ann-desk');
INSERT INTO sessions VALUES('84CD3F1DCFD5EE8C851AFAECBE61C1B12F62531928E67EA746469CF0129F542F',867632321,'ann-laptop');
CREATE TABLE logins (
  session TEXT PRIMARY KEY REFERENCES sessions ON DELETE CASCADE,
  time INTEGER NOT NULL,
  person TEXT REFERENCES people ON DELETE SET NULL
);
INSERT INTO logins VALUES('221A2A701224149126EAE4976379876F299D5CDCE2BEF2EE306FE1ADA66D366B',1798500743001,'386118569813244');
INSERT INTO logins VALUES('84CD3F1DCFD5EE8C851AFAECBE61C1B12F62531928E67EA746469CF0129F542F',1798500743043,'386118569813244');
CREATE TABLE saves (
  account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  date INTEGER NOT NULL,
  session TEXT NOT NULL,
  state TEXT NOT NULL
);
INSERT INTO saves VALUES(867632321,1798500743021,'221A2A701224149126EAE4976379876F299D5CDCE2BEF2EE306FE1ADA66D366B','{"progressData": {"FireBoostersScore": 9, "LastShowGuyFawkesNightPopTime": 0, "ContestDivision": "C1"}, "userData": {"userInputs": [{"key": "name", "name": "the town"}]}}');
CREATE TABLE scores (
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  level TEXT NOT NULL,
  score INTEGER NOT NULL,
  PRIMARY KEY (account, level)
);
CREATE TABLE invites (
  guest INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
  host INTEGER REFERENCES accounts ON DELETE SET NULL,
  name TEXT NOT NULL,
  told INTEGER NOT NULL DEFAULT 0
);
CREATE TABLE purchases (
  id TEXT PRIMARY KEY,
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  -- The one that asked first.
  device TEXT
);
CREATE TABLE reports (
  account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE,
  time INTEGER NOT NULL,
  event TEXT NOT NULL,
  body TEXT NOT NULL
);
CREATE TABLE people (
  id TEXT PRIMARY KEY,
  name TEXT NOT NULL UNIQUE COLLATE NOCASE,
  picture TEXT NOT NULL,
  salt BLOB NOT NULL,
  password BLOB NOT NULL,
  account INTEGER REFERENCES accounts ON DELETE CASCADE
);
INSERT INTO people VALUES('386118569813244','Ann','',X'4d4609cf4c098234379fd89fff9dca3f',X'9c83f9ed749a0e4ed70cefb5abc524f0a74d5d89de89cfee6b4c8ffb3b21b8a6',867632321);
CREATE TABLE people_tokens (
  digest TEXT PRIMARY KEY,
  person TEXT NOT NULL REFERENCES people ON DELETE CASCADE
);
INSERT INTO people_tokens VALUES('DAC06EA22017444F7C9C97EDF88A9AA820FAE7C62DD2D6F7455B56CCACCE7B80','386118569813244');
CREATE TABLE messages (
  sender TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  is_ask INTEGER NOT NULL
);
CREATE TABLE lives_sent (
  sender TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  time INTEGER NOT NULL,
  PRIMARY KEY (sender, receiver)
);
CREATE TABLE lives_taken (
  receiver TEXT NOT NULL REFERENCES people ON DELETE CASCADE,
  ticket TEXT NOT NULL,
  PRIMARY KEY (receiver, ticket)
);
CREATE INDEX logins_by_person ON logins (person);
CREATE INDEX reports_by_account ON reports (account);
CREATE INDEX messages_by_receiver ON messages (receiver);
CREATE INDEX messages_by_sender ON messages (sender);
CREATE VIEW players AS
  SELECT a.*, ifnull(p.id, '') AS person, ifnull(p.name, '') AS person_name, ifnull(p.picture, '') AS picture
  FROM accounts a LEFT JOIN people p ON p.rowid = (SELECT max(rowid) FROM people WHERE account = a.id);
CREATE INDEX tokens_by_account ON tokens (account);
CREATE TRIGGER most_tokens AFTER INSERT ON tokens BEGIN
  DELETE FROM tokens WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM tokens WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 1000);
END;
CREATE INDEX sessions_by_account ON sessions (account);
CREATE TRIGGER most_sessions AFTER INSERT ON sessions BEGIN
  DELETE FROM sessions WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM sessions WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 5000);
END;
CREATE INDEX purchases_by_account ON purchases (account);
CREATE TRIGGER most_purchases AFTER INSERT ON purchases BEGIN
  DELETE FROM purchases WHERE account = NEW.account
    AND rowid <= (SELECT rowid FROM purchases WHERE account = NEW.account ORDER BY rowid DESC LIMIT 1 OFFSET 5000);
END;
CREATE INDEX people_tokens_by_person ON people_tokens (person);
CREATE TRIGGER most_people_tokens AFTER INSERT ON people_tokens BEGIN
  DELETE FROM people_tokens WHERE person = NEW.person
    AND rowid <= (SELECT rowid FROM people_tokens WHERE person = NEW.person ORDER BY rowid DESC LIMIT 1 OFFSET 1000);
END;
COMMIT;
