using Tactorix.Server.Tests.Crashes;

namespace Tactorix.Server.Tests;

/// <summary>Disks that are full, and folders that can't be written.</summary>
public sealed class DiskTests
{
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
            var batch = TestClient.Batch(player.Revision + 1, Name);
            Assert.Equal(CannotStore, await player.Error("profile/update", batch));
            disk.MakeRoom();
            Assert.Equal(0, await player.Error("profile/update", batch));
            server.Stop();
        }

        disk.Fill();
        Assert.Contains("disk is full", await FindFault());
        disk.MakeRoom();
        disk.AllowChanges(false);
        Assert.Contains($"{folder} can't be written", await FindFault());
        disk.AllowChanges(true);

        using (var server = await Start())
        {
            using var player = new TestClient(server.Address, "AND1");
            await player.LogIn();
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

    [Fact]
    public async Task A_server_starts_without_files_that_it_can_do_without()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-server").FullName;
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
