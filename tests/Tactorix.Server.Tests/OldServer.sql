-- A server's database as it was when Schema.cs had 8 steps: a player with the login "AND1", a name, two matches and a gift of the day.
-- Once further steps have reached players, put such a dump of a later database in its place.
PRAGMA user_version = 8;
BEGIN TRANSACTION;
CREATE TABLE announcement(id INTEGER PRIMARY KEY, profile_id TEXT, lot_id TEXT, lot_string_id TEXT);
CREATE TABLE batch(profile_id TEXT, revision INT, body_hash BLOB, body BLOB, applied TEXT,
    PRIMARY KEY(profile_id, revision, body_hash)) WITHOUT ROWID;
INSERT INTO "batch" VALUES('x6wbbl6j5gk392i9clxy',1,X'87C5A7BB64C93806635D063029AA571CE9AFCFF2BB15132D20A7B4BC93DA9A88',X'1F8B0800000000000403AB562A2D48492C498D2F4A2DCB2CCECCCF53B232D4818A295945572B282526978085959C3312F3D253FD12735395749452124B1295ACAA95F2405C2BA590D4C4E4D202A55A051DA8FAF892CCDC54252B25230323335D03635D43831043232B03032B038328A5DAD85A0042C5D70578000000','2026-03-10T12:00:00.0000000');
INSERT INTO "batch" VALUES('x6wbbl6j5gk392i9clxy',2,X'6789F289456190B43FF0538BCA60C47EBC13D5730D4785DF85EC88B4F53FF80A',X'1F8B0800000000000403AB562A2D48492C498D2F4A2DCB2CCECCCF53B232D2818A295945572B282526978085955C1233732A9DF2F34A8B8352CB138B529C7312337395749452124B1295ACAA6B759432F3D2F295ACAA954A2A0B5295AC94F2F2CB329353956A1574A086C49764E682248C0C8CCC740D8C750D0D420C8DAC0C0CAC0C0CA2946A636B017E8324158D000000','2026-03-10T12:40:00.0000000');
CREATE TABLE code_use(profile_id TEXT, code TEXT, used TEXT, PRIMARY KEY(profile_id, code));
CREATE TABLE daily_bonus(profile_id TEXT, type TEXT, day INT, applied INT, next_update TEXT, round INT NOT NULL DEFAULT 0, PRIMARY KEY(profile_id, type));
INSERT INTO "daily_bonus" VALUES('x6wbbl6j5gk392i9clxy','Main',1,0,'2026-03-11T00:00:00.0000000',20522);
INSERT INTO "daily_bonus" VALUES('x6wbbl6j5gk392i9clxy','Novice',1,1,'2026-03-11T00:00:00.0000000',20522);
CREATE TABLE email_account(email TEXT PRIMARY KEY, salt BLOB, hash BLOB, created TEXT);
CREATE TABLE leap(id INTEGER PRIMARY KEY, since TEXT, lead INT);
CREATE TABLE login(id_hash TEXT PRIMARY KEY, profile_id TEXT, own_profile_id TEXT, created TEXT);
INSERT INTO "login" VALUES('bc6330c9eeae8b008150e6f23e880fd5c909cc6637d9b9e8da4a9c9a33c9ace9','x6wbbl6j5gk392i9clxy','x6wbbl6j5gk392i9clxy','2026-03-10T12:00:00.0000000');
CREATE TABLE match_result(match_id TEXT, profile_id TEXT, mode_id INT, place INT, delta_fame INT, finished TEXT, reported TEXT, told INT,
    PRIMARY KEY(match_id, profile_id));
INSERT INTO "match_result" VALUES('jra806s2ty13fals15l7unoo','x6wbbl6j5gk392i9clxy',3,8,0,'2026-03-10T12:00:00.0000000',NULL,1);
INSERT INTO "match_result" VALUES('ei3q973mhr2jcym333ue8gi6','x6wbbl6j5gk392i9clxy',3,8,0,'2026-03-10T12:20:00.0000000',NULL,1);
CREATE TABLE meta(key TEXT PRIMARY KEY, value);
INSERT INTO "meta" VALUES('season',27);
CREATE TABLE profile(id TEXT PRIMARY KEY, redeem TEXT UNIQUE, created TEXT, country TEXT, abtest TEXT, is_qa INT, revision INT,
    last_visit TEXT, fame INT, bits TEXT, pvp TEXT);
INSERT INTO "profile" VALUES('x6wbbl6j5gk392i9clxy','QTQHFNQVK','2026-03-10T12:00:00.0000000','NL','default',0,2,'2026-03-10T12:40:00.0000000',0,'{"ResourceBit":{"resources":{"no":0,"gold":500,"gems":100,"scroll_common":5,"scroll_uncommon":0,"scroll_special":0,"influence":0,"contribution":0,"elixir":0,"summon_key_common":0,"summon_key_uncommon":0,"summon_key_special":0,"event_shop_novice":0,"event_shop_new_year":0,"coupons":0,"major_summon_resource":0,"star_jewel":0,"lucky_coin":0,"enchanting_stone_rare":0,"enchanting_stone_epic":0,"enchanting_stone_legendary":0}},"ItemBit":{"equipCollection":{},"itemCollection":{"scroll_common":5,"scroll_uncommon":0,"scroll_special":0,"summon_key_common":0,"summon_key_uncommon":0,"summon_key_special":0,"event_shop_novice":0,"event_shop_new_year":0,"major_summon_resource":0,"star_jewel":0,"lucky_coin":0,"enchanting_stone_rare":0,"enchanting_stone_epic":0,"enchanting_stone_legendary":0},"avatarCollection":[],"arenaCollection":[],"magicEquipCollection":[]},"GemFundBit":{"GemFundId":1,"ClaimedSteps":[],"OfferStartDate":"0001-01-01T00:00:00","GemFundBought":false,"GemFundShown":false},"NameBit":{"playerName":"Teacup","country":"","currentAvatar":"brockwyn","currentArena":"lawn","chosenLanguage":"English","countryIsStatic":false,"timeZone":null}}','{"player":{"fame":0,"league":1,"season":27,"last_rewarded_league":1,"new_rewarded_league":1,"match_counter":{"0":{"total_matches":2,"wins_matches":0,"is_unlocked":false}}},"prev_last_stats":{"league":1,"fame":0,"season":0},"max_league":1,"max_league_ever":1,"cur_season_participation":false}');
CREATE TABLE purchase(datastore_id TEXT PRIMARY KEY, profile_id TEXT, transaction_id TEXT UNIQUE, lot_id TEXT, lot_string_id TEXT,
    price REAL, rewards TEXT, bought TEXT, delivered TEXT);
CREATE TABLE reward(id TEXT PRIMARY KEY, profile_id TEXT, source TEXT, type TEXT, reward_id TEXT, count INT, sender TEXT, extra TEXT,
    created TEXT, accepted TEXT, autoclaim INT);
CREATE TABLE roll(profile_id TEXT, key TEXT, answer TEXT, PRIMARY KEY(profile_id, key));
CREATE TABLE session(secret_hash TEXT PRIMARY KEY, profile_id TEXT UNIQUE, login_hash TEXT, created TEXT, is_behind INT NOT NULL DEFAULT 0);
INSERT INTO "session" VALUES('57f754d4c4fa8c500cdfdb17b75e7f215cd5e85c65fa6bc27d7e215c8dd9736a','x6wbbl6j5gk392i9clxy','bc6330c9eeae8b008150e6f23e880fd5c909cc6637d9b9e8da4a9c9a33c9ace9','2026-03-10T12:00:00.0000000',0);
CREATE TABLE ticket(id INTEGER PRIMARY KEY, profile_id TEXT, created TEXT, body TEXT);
CREATE INDEX profile_fame ON profile(fame DESC, created);
CREATE INDEX reward_profile ON reward(profile_id);
CREATE INDEX purchase_profile ON purchase(profile_id);
CREATE INDEX announcement_profile ON announcement(profile_id);
CREATE INDEX profile_visit ON profile(last_visit);
COMMIT;
