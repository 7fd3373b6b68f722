/*
 * Checks that databases of earlier schema versions are brought up to date without losing or
 * distorting what they hold. One test starts the server on an old database and compares its tables
 * with those of a new one; the other runs Schema.Update directly on rows made for the purpose. In
 * both, the server must be disposed before its database is replaced.
 */
using System.Globalization;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Tests;

/// <summary>Databases of earlier versions.</summary>
public sealed class SchemaTests : ServerTest
{
    private string Database => Path.Combine(Folder, "server.db");

    [Fact]
    public async Task An_old_database_gets_the_tables_of_a_new_one_and_keeps_its_player()
    {
        // Taken from the database that the server has just made, before it is deleted; this is the
        // pattern for the upgraded one.
        var wrong = Tables();
        await Server.DisposeAsync();
        File.Delete(Database);
        using (var db = new Db(Database))
            db.Script(File.ReadAllText(Path.Combine(BuiltContent.Repository, "tests/Tactorix.Server.Tests/OldServer.sql")));

        // The start brings the old file up to date. Restart disposes the server a second time,
        // which it has to bear.
        await Restart();

        // Leaves the statements found in only one of the two sets. They are compared as text, so
        // even a different spelling of the same table counts.
        wrong.SymmetricExceptWith(Tables());
        Assert.True(
            wrong.Count == 0, $"Only new or only old databases have this; it needs a new step of Schema.cs: {string.Join("; ", wrong)}");
        using var player = await LogIn("AND1");
        Assert.Equal("Teacup", (await player.Bits())["NameBit"]!["playerName"]!.ToString());
        var stats = await player.Result("ratings/get_season_stats");
        Assert.Equal(2, stats["pvp_player"]!["match_counter"]!["0"]!["total_matches"]!.GetValue<int>());
        // A change must succeed too, since reading alone would not show that the upgraded tables
        // can be written.
        await player.Update(""" "action":"ChangeName","data":{"name":"Saucer"} """);
    }

    [Fact]
    public async Task What_the_first_versions_have_recorded_wrongly_is_put_right()
    {
        await Server.DisposeAsync();
        File.Delete(Database);
        using var db = new Db(Database);
        // Builds the tables as they were after three steps; user_version = 3 below says so, and
        // the update goes on from there.
        db.Script(string.Join(';', Schema.Steps[..3]));
        db.Script(
            """
            INSERT INTO profile(id, revision, last_visit, pvp, bits) VALUES
                ('missed', 2, '2026-03-10T12:00', '{"player":{"match_counter":{"2":{"is_unlocked":true}}}}', '{}'),
                ('told', 0, '2026-03-10T12:00', '{"player":{"match_counter":{"2":{"is_unlocked":true}}}}',
                    '{"TutorialBit":{"tutorials":{"ranked":{"is_complete":true}}}}');
            INSERT INTO batch(profile_id, revision, body_hash, applied) VALUES
                ('missed', 1, x'00', '2026-03-10T14:00'), ('missed', 2, x'00', '2026-03-10T15:00');
            PRAGMA user_version = 3;
            """);

        Schema.Update(db, Database);

        // "missed" never finished the ranked tutorial, so its true becomes 0, and its last visit
        // moves from 12:00 to its latest batch at 15:00. "told" finished it and has no batches, so
        // it keeps both values. SQLite gives JSON booleans as 1 and 0.
        Assert.Equal(
            ["missed 0 2026-03-10T15:00", "told 1 2026-03-10T12:00"], // whether ranked matches are open, and the last change
            db.All(
                """SELECT id, json_extract(pvp, '$.player.match_counter."2".is_unlocked'), last_visit FROM profile ORDER BY id""",
                row => string.Create(CultureInfo.InvariantCulture, $"{row.GetString(0)} {row.GetInt32(1)} {row.GetString(2)}")));
    }

    /// <summary>The statements that would make the tables and indexes.</summary>
    private HashSet<string> Tables()
    {
        using var db = new Db(Database, readOnly: true);
        // SQLite keeps no statement for the indexes it makes by itself for keys, hence the
        // condition.
        return [.. db.All("SELECT sql FROM sqlite_master WHERE sql IS NOT NULL", row => row.GetString(0))];
    }
}
