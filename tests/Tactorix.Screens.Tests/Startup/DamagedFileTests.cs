/*
 * Damages the files that client and server keep on disk and checks that the next start still finds
 * the same player. The first test spoils the client's files in groups, always leaving some sound
 * source for what was lost. The second spoils the server's store, expects an error that names the
 * store and its backup, and then puts the backup in place. Both use Spoil, which changes a file in
 * one of the three ways of Damage.
 */
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Startup;

public sealed class DamagedFileTests : ScreenTest
{
    public enum Damage
    {
        Emptied,
        Cut,
        Overwritten,
    }

    /// <summary>All copies at once; then each original, while the others are sound.</summary>
    [Theory]
    [InlineData(Damage.Emptied)]
    [InlineData(Damage.Cut)]
    [InlineData(Damage.Overwritten)]
    public void The_same_player_reaches_the_hub_whichever_file_of_the_game_is_damaged(Damage damage)
    {
        Game.AllowsErrors = true;
        NameModule.instance.ChangeName("Teacup");
        Game.Settle();
        Game.KillServer();
        NameModule.instance.ChangeName("Saucer"); // stays in the outbox
        Game.Until(NetworkErrorWindow.IsInstantiatedAndShown);
        var player = MvlClient.instance.ProfileId;
        Host.Minimised = true;
        Host.Focused = false; // saves everything
        Game.Step();
        Host.Minimised = false;
        Host.Focused = true;
        string[] originals = [.. ((string[])["updates.json", "device-id.txt", "preferences.json"]).Select(name =>
            Path.Combine(Game.ClientFolder, name))];
        // The originals are left out because each is damaged in a start of its own. The bundle
        // info is left out too; the one in "bundles" is damaged together with the second original.
        var copies = Directory.GetFiles(Game.ClientFolder, "*", SearchOption.AllDirectories)
            .Except(originals)
            .Where(file => !file.EndsWith("_bundle_info.json")).ToArray();
        // The bytes are read before any damage, to tell later whether each package has come back
        // unchanged.
        var packages = copies.Where(file => file.EndsWith(".enginekit3d")).ToDictionary(file => file, File.ReadAllBytes);
        Assert.NotEmpty(packages);

        StartWithDamaged([.. copies, originals[0], Path.Combine(Game.ServerFolder, "server.address")]);
        Game.Until(
            () => packages.All(package => File.Exists(package.Key) && File.ReadAllBytes(package.Key).SequenceEqual(package.Value)),
            frame: 1);
        StartWithDamaged([originals[1], Path.Combine(Game.ClientFolder, "bundles", "_bundle_info.json")]);
        StartWithDamaged([]);
        Assert.Contains("Teacup", Game.StoredProfile().Bits.ToJsonString());
        // This start is written out because it is followed by no comparison of the player: it only
        // has to succeed and leave a ".damaged1" file beside each original.
        Game.Kill();
        Spoil(originals[2], damage);
        Game.Start();
        Assert.All(originals, original => Assert.True(File.Exists(original + ".damaged1"), original));

        void StartWithDamaged(string[] files)
        {
            // The game is ended before its files are touched, so it can't write over the damage.
            Game.Kill();
            foreach (var file in files)
                Spoil(file, damage);
            Game.Start();
            Assert.Equal(player, MvlClient.instance.ProfileId);
        }
    }

    [Theory]
    [InlineData(Damage.Emptied)]
    [InlineData(Damage.Cut)]
    [InlineData(Damage.Overwritten)]
    public void A_damaged_store_is_named_to_the_player_and_a_backup_heals_it(Damage damage)
    {
        Game.AllowsErrors = true;
        var (player, store) = (MvlClient.instance.ProfileId, Path.Combine(Game.ServerFolder, "server.db"));
        Game.Skip(TimeSpan.FromDays(1));
        // The name contains the date of the game's clock, so it has to be built after the day is
        // skipped.
        var backup = Path.Combine(Game.ServerFolder, "backups", $"server-{Game.Now:yyyy-MM-dd}.db");
        Game.Until(() => File.Exists(backup));
        Game.KillServer();
        // The store is first made equal to the backup, so the damage is done to a file with known
        // content.
        Restore();
        Spoil(store, damage, length: 8192);
        var damaged = File.ReadAllBytes(store);

        Game.Launch();
        Game.Until(NetworkErrorWindow.IsInstantiatedAndShown);
        var labels = new List<LabelWidget>();
        NetworkErrorWindow.Instance.Owner.GetAllInChildren(labels, inactive: false);
        Assert.Contains(labels, label => label.Text.Contains(store) && label.Text.Contains(Path.GetFileName(backup)));
        // The failed start must not have written to the damaged store.
        Assert.Equal(damaged, File.ReadAllBytes(store));

        Game.KillServer();
        Restore();
        Game.Start();
        Assert.Equal(player, MvlClient.instance.ProfileId);

        void Restore()
        {
            // The pattern also takes files whose names go on after "server.db", so nothing of the
            // old store is left beside the copy. It doesn't reach into the "backups" folder.
            foreach (var file in Directory.GetFiles(Game.ServerFolder, "server.db*"))
                File.Delete(file);
            File.Copy(backup, store);
        }
    }

    private Enginekit.Platform.Headless.HeadlessHost Host => (Enginekit.Platform.Headless.HeadlessHost)Game.Host;

    /// <summary>
    /// Damage begins in the middle. A file of 100 bytes is cut to its first 50, or has bytes 50 to
    /// 99 set to 1; in one of 1000 bytes, Overwritten changes 500 to 563. The length matters to
    /// Overwritten alone, and the Math.Min keeps it inside the file.
    /// </summary>
    private static void Spoil(string file, Damage damage, int length = 64)
    {
        var bytes = File.ReadAllBytes(file);
        var middle = bytes.Length / 2;
        bytes.AsSpan(middle, Math.Min(length, bytes.Length - middle)).Fill(1);
        File.WriteAllBytes(file, damage switch { Damage.Emptied => [], Damage.Cut => bytes[..middle], _ => bytes });
    }
}
