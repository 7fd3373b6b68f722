using System.Globalization;
using Tactorix.Startup;

namespace Tactorix.Server.Storage;

/// <summary>The database's tables. A change of them is a new step at the end; steps that have been run stay as they are.</summary>
internal static class Schema
{
    internal static readonly string[] Steps =
    [
        """
        CREATE TABLE meta(key TEXT PRIMARY KEY, value);
        CREATE TABLE profile(id TEXT PRIMARY KEY, redeem TEXT UNIQUE, created TEXT, country TEXT, abtest TEXT, is_qa INT, revision INT,
            last_visit TEXT, fame INT, bits TEXT, pvp TEXT);
        CREATE INDEX profile_fame ON profile(fame DESC, created);
        CREATE TABLE login(id_hash TEXT PRIMARY KEY, profile_id TEXT, own_profile_id TEXT, created TEXT);
        CREATE TABLE session(secret_hash TEXT PRIMARY KEY, profile_id TEXT UNIQUE, login_hash TEXT, created TEXT);
        CREATE TABLE batch(profile_id TEXT, revision INT, body_hash BLOB, body BLOB, applied TEXT,
            PRIMARY KEY(profile_id, revision, body_hash)) WITHOUT ROWID;
        CREATE TABLE reward(id TEXT PRIMARY KEY, profile_id TEXT, source TEXT, type TEXT, reward_id TEXT, count INT, sender TEXT, extra TEXT,
            created TEXT, accepted TEXT, autoclaim INT);
        CREATE INDEX reward_profile ON reward(profile_id);
        CREATE TABLE roll(profile_id TEXT, key TEXT, answer TEXT, PRIMARY KEY(profile_id, key));
        CREATE TABLE daily_bonus(profile_id TEXT, type TEXT, day INT, applied INT, next_update TEXT, PRIMARY KEY(profile_id, type));
        CREATE TABLE purchase(datastore_id TEXT PRIMARY KEY, profile_id TEXT, transaction_id TEXT UNIQUE, lot_id TEXT, lot_string_id TEXT,
            price REAL, rewards TEXT, bought TEXT, delivered TEXT);
        CREATE INDEX purchase_profile ON purchase(profile_id);
        CREATE TABLE code_use(profile_id TEXT, code TEXT, used TEXT, PRIMARY KEY(profile_id, code));
        CREATE TABLE email_account(email TEXT PRIMARY KEY, salt BLOB, hash BLOB, created TEXT);
        CREATE TABLE match_result(match_id TEXT, profile_id TEXT, mode_id INT, place INT, delta_fame INT, finished TEXT, reported TEXT, told INT,
            PRIMARY KEY(match_id, profile_id));
        CREATE TABLE ticket(id INTEGER PRIMARY KEY, profile_id TEXT, created TEXT, body TEXT);
        """,
        """
        CREATE TABLE announcement(id INTEGER PRIMARY KEY, profile_id TEXT, lot_id TEXT, lot_string_id TEXT);
        CREATE INDEX announcement_profile ON announcement(profile_id);
        """,
        "ALTER TABLE session ADD COLUMN is_behind INT NOT NULL DEFAULT 0",

        // A first ranked match used to record the mode as unlocked, so that its window never came, nor its gift and its lesson.
        """
        UPDATE profile SET pvp = json_set(pvp, '$.player.match_counter."2".is_unlocked', json('false'))
        WHERE CASE WHEN json_valid(pvp) AND json_valid(bits) THEN json_extract(pvp, '$.player.match_counter."2".is_unlocked')
            AND json_extract(bits, '$.TutorialBit.tutorials.ranked.is_complete') IS NOT 1 END
        """,

        // The last visit used to be its begin; the profile has dates up to its last change.
        """
        CREATE TABLE leap(profile_id TEXT PRIMARY KEY, came_from TEXT, came_to TEXT, latest TEXT, dates TEXT);
        CREATE TABLE absence(profile_id TEXT, since TEXT, until TEXT, pass TEXT, PRIMARY KEY(profile_id, since)) WITHOUT ROWID;
        UPDATE profile SET last_visit = max(last_visit, coalesce(
            (SELECT max(applied) FROM batch WHERE batch.profile_id = profile.id AND batch.revision = profile.revision), ''));
        """,
        "ALTER TABLE daily_bonus ADD COLUMN round INT NOT NULL DEFAULT 0",
        """
        DROP TABLE absence;
        CREATE TABLE absence(profile_id TEXT, since TEXT, until TEXT, bits TEXT, PRIMARY KEY(profile_id, since)) WITHOUT ROWID;
        CREATE TABLE absence_gift(since TEXT, profile_id TEXT, type TEXT, day INT, applied INT, next_update TEXT, round INT,
            PRIMARY KEY(profile_id, since, type)) WITHOUT ROWID;
        """,

        // Each player used to have a clock of their own.
        """
        DROP TABLE leap;
        DROP TABLE absence;
        DROP TABLE absence_gift;
        CREATE TABLE leap(id INTEGER PRIMARY KEY, since TEXT, lead INT);
        CREATE INDEX profile_visit ON profile(last_visit);
        """,
    ];

    /// <summary>Returns how many steps have been run. Throws when a later version has run more than there are here.</summary>
    public static int Check(Db db, string file)
    {
        var done = db.One("PRAGMA user_version", row => row.GetInt32(0));
        return done <= Steps.Length ? done : throw new OutdatedGameException(file);
    }

    /// <summary>Brings the database up to date. A database with data is backed up before that.</summary>
    public static void Update(Db db, string file)
    {
        var done = Check(db, file);
        if (done == Steps.Length)
            return;
        if (done > 0)
            db.CopyTo(string.Create(CultureInfo.InvariantCulture, $"{file}.{done}.bak"));
        db.Script("BEGIN IMMEDIATE");
        for (var step = done; step < Steps.Length; step++)
            db.Script(Steps[step]);
        db.Script(string.Create(CultureInfo.InvariantCulture, $"PRAGMA user_version = {Steps.Length}; COMMIT"));
    }
}
