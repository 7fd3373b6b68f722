/*
 * Runs the server as a process of its own on folders that hinder it, and checks what it reports
 * and what it keeps. The disk test fills a small disk or closes it to changes, both under a
 * running server and before a start. The other two prepare a data folder by hand: one holds a
 * database of a later version, the other has folders where files belong. ServerProcess.Start turns
 * the first line of a failed server into the message of an IOException, which the tests then read.
 */
using Tactorix.Server.Storage;
using Tactorix.Server.Tests.Crashes;
using Tactorix.Startup;

namespace Tactorix.Server.Tests;

/// <summary>Disks that are full, and folders that can't be written.</summary>
public sealed class DiskTests
{
    /// <summary>
    /// Only the inside of an action, without its braces, as Batch and Update take it.
    /// </summary>
    private const string Name = """ "action":"ChangeName","data":{"name":"Teacup"} """;
    private const int CannotStore = 507;

    [SmallDiskFact]
    public async Task A_full_or_closed_disk_is_named_and_loses_nothing()
    {
        using var disk = SmallDisk.TryMake()!;
        var folder = Path.Combine(disk.Folder, "server");
        using (var server = await Start())
        {
            using var player = new TestClient(server.Address, "AND1");
            await player.LogIn();
            disk.Fill();
            // Made once and sent twice with the same bytes: at revision 5 it carries 6 both times.
            // The refused attempt must leave no trace that would hinder the second.
            var batch = TestClient.Batch(player.Revision + 1, Name);
            Assert.Equal(CannotStore, await player.Error("profile/update", batch));
            disk.MakeRoom();
            Assert.Equal(0, await player.Error("profile/update", batch));
            // Lets the server shut down by itself; the Dispose that follows would only kill it.
            server.Stop();
        }

        disk.Fill();
        Assert.Contains("disk is full", await FindFault());
        disk.MakeRoom();
        // Comes after MakeRoom, so that the lack of permission is the only fault left to report.
        disk.AllowChanges(false);
        Assert.Contains($"{folder} can't be written", await FindFault());
        disk.AllowChanges(true);

        using (var server = await Start())
        {
            using var player = new TestClient(server.Address, "AND1");
            await player.LogIn();
            // The name was stored once there was room, and has outlasted both failed starts.
            Assert.Equal("Teacup", (await player.Bits())["NameBit"]!["playerName"]!.ToString());
        }

        Task<ServerProcess> Start() => ServerProcess.Start(folder, BuiltContent.Folder);

        async Task<string> FindFault()
        {
            var fault = (await Assert.ThrowsAsync<IOException>(Start)).Message;
            Assert.DoesNotContain("backups", fault);
            return fault;
        }
    }

    /// <summary>The game says so in the player's language; an operator reads the message.</summary>
    [Fact]
    public async Task Players_of_a_later_version_stay_untouched_and_wait_for_an_update()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-server").FullName;
        var file = Path.Combine(folder, "server.db");
        using (var server = await ServerProcess.Start(folder, BuiltContent.Folder))
            server.Stop();
        // The first start has made the database; this marks it as that of a later version. It is
        // closed again before its bytes are read for the comparison.
        using (var db = new Db(file))
            db.Script("PRAGMA user_version = 1000");
        var before = File.ReadAllBytes(file);

        var toGame = await Assert.ThrowsAsync<IOException>(() => ServerProcess.Start(folder, BuiltContent.Folder));
        var toOperator = await Assert.ThrowsAsync<OutdatedGameException>(
            () => GameServer.StartAsync(new() { DataFolder = folder, ContentFolder = BuiltContent.Folder }));

        // The space makes sure that the line ends with this as a word of its own.
        Assert.EndsWith(" " + ServerCommand.Outdated, toGame.Message);
        Assert.Contains("update", toOperator.Message);
        Assert.Equal(before, File.ReadAllBytes(file));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_server_starts_without_files_that_it_can_do_without()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-server").FullName;
        // Folders with something in them can neither be opened as files nor removed as empty
        // folders.
        foreach (var name in (string[])["server.log", "server.address", "operator.json"])
            Directory.CreateDirectory(Path.Combine(folder, name, "something"));
        using (var server = await ServerProcess.Start(folder, BuiltContent.Folder))
        {
            using var player = new TestClient(server.Address, "AND1");
            await player.LogIn();
            await player.Update(Name);
            server.Stop();
        }
        Directory.Delete(folder, recursive: true);
    }
}
