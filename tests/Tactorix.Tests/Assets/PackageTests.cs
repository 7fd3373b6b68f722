/*
 * Exercises AssetBundlesManager from the published list to the opened package. Offer zips a file
 * into a server folder and notes it in the groups, Damage may then spoil it, Open publishes the
 * list through the shared StaticContentHandler and builds a manager, and Read runs the game until
 * an object or null arrives. Packages normally travel by file url; the tests of broken connections
 * put a TcpListener in place of the folder. A second list within one test is published only after
 * the handler's Reset.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Net;

namespace Tactorix.Tests.Assets;

/// <summary>Packages from a folder that plays the server, through list, download, check and cache.</summary>
public sealed class PackageTests : GameTest
{
    /// <summary>
    /// Filled by Offer and handed over by Open as it stands, so offers have to come before Open.
    /// The "later" group is the one that Open configures not to hold up the game.
    /// </summary>
    private readonly Dictionary<string, List<StaticContentHandler.StaticContentInfo>> _groups = new() { ["first"] = [], ["later"] = [] };

    private string Bundles => Path.Combine(DataFolder, "bundles");

    [Fact]
    public void A_package_is_downloaded_once_and_read_by_names_in_any_case()
    {
        var manager = Open(Offer("first", "notes", "hello"));
        // The second read differs only in case. Getting the same object back shows that both
        // spellings lead to one cache entry.
        var (one, two) = (Read(manager, "Notes", "NOTE"), Read(manager, "notes", "note"));
        Assert.Equal("hello", one!.Text);
        Assert.Same(one, two);
        Assert.True(manager.IsBundleLoadedToStorage("NOTES"));
        Assert.Null(Read(manager, "notes", "nothing"));
        Assert.Null(Read(manager, "unknown", "note"));

        manager.UnloadBundle("Notes");
        // The variable still holds its reference, so this relies on the type's own == operator,
        // which counts an unloaded object as null; Assert.Null would look at the reference alone.
        Assert.True(one == null); // with everything that was read from it
        Assert.Equal("hello", Read(manager, "notes", "note")!.Text);
    }

    /// <summary>
    /// The second value is the end of the expected log message, left empty where the test doesn't
    /// settle the wording.
    /// </summary>
    [Theory]
    [InlineData("short", "has")] // fewer bytes than announced
    [InlineData("long", "")] // noticed during the download or after it
    [InlineData("altered", "was altered")]
    [InlineData("gone", "")]
    public void A_damaged_download_is_noticed_and_never_opened(string damage, string fault)
    {
        var package = Offer("first", "notes", "hello");
        Damage(package, damage);
        var manager = Open(package);
        Assert.Null(Read(manager, "notes", "note"));
        Assert.Empty(Directory.GetFiles(Bundles, "notes.enginekit3d"));
        // One message for each of the three attempts that Numbers grants.
        for (var attempt = 0; attempt < 3; attempt++)
            ExpectLogged($"www error {package.url} {fault}");
    }

    [Fact]
    public void A_server_that_sends_nothing_is_given_up()
    {
        // Port 0 lets the system pick a free port. Nobody accepts here, but the system completes
        // the connection itself, so the client is connected and waits for bytes that never come.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        var package = Offer("first", "notes", "hello") with { url = $"http://{silent.LocalEndpoint}/notes" };
        // With a patience of 0 the timeout has run out at once, and the test needn't wait for it.
        Assert.Null(Read(Open(package, patience: 0), "notes", "note"));
        for (var attempt = 0; attempt < 3; attempt++)
            ExpectLogged("has sent nothing");
    }

    [Fact]
    public async Task A_line_that_breaks_and_an_answer_without_end_are_followed_by_the_right_one()
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var package = Offer("first", "notes", "hello");
        var whole = File.ReadAllBytes(FileOf(package));
        // Accepting blocks, so the server runs beside the test thread, which is busy running the
        // game in Read. Every Answer takes one connection, so the order here is the order of the
        // attempts, and the third answer uses the last attempt allowed.
        var serving = Task.Run(() =>
        {
            // Announces the whole length, sends 20 bytes and closes: the broken line.
            Answer(server, whole.Length, [whole[..20]]);
            // In practice this body ends only when the client hangs up, which Answer catches. If
            // the client read on regardless, the test would not end.
            Answer(server, long.MaxValue, Enumerable.Repeat(whole, int.MaxValue));
            Answer(server, whole.Length, [whole]);
        });
        // Only scheme, host and port change. The path has to stay, because it contains the hash of
        // the content.
        var manager = Open(package with { url = $"http://{server.LocalEndpoint}{new Uri(package.url).AbsolutePath}" });
        Assert.Equal("hello", Read(manager, "notes", "note")!.Text);
        ExpectLogged("is larger than announced");
        ExpectLogged("www error");
        // Neither of the two failed attempts may leave a partial file beside the finished package.
        Assert.Equal(["notes.enginekit3d"], Directory.GetFiles(Bundles).Select(Path.GetFileName));
        // Brings any exception of the server task into the test.
        await serving;
    }

    [Fact]
    public void An_old_version_does_not_stand_in_for_a_new_one_that_fails()
    {
        var manager = Open(Offer("first", "notes", "old"));
        Read(manager, "notes", "note");
        manager.UnloadBundle("notes");
        StaticContentHandler.instance.Reset();
        // The name stays the same, but the other text gives another hash and thereby another url.
        // That is what makes it a new version.
        var newer = Offer("first", "notes", "new");
        Damage(newer, "gone");
        // Called for publishing the new list; the manager it returns is dropped. The first
        // manager, whose folder holds the old file, takes the list over through ReInitData.
        Open(newer);
        manager.ReInitData(StaticContentHandler.instance, StaticContentHandler.instance);
        Assert.Null(Read(manager, "notes", "note"));
        AllowLogged("www error");
    }

    [Fact]
    public void A_folder_that_cannot_be_written_keeps_nobody_waiting()
    {
        // A file at the path of the bundle folder keeps that folder from being created.
        File.WriteAllText(Bundles, "a file is in the way");
        var manager = Open(Offer("first", "notes", "hello"));
        Assert.Null(Read(manager, "notes", "note"));
        Assert.False(manager.IsBusy);
        ExpectLogged("No room for notes");
        // With the obstacle gone the same manager succeeds, so a failed load must not be
        // remembered as final.
        File.Delete(Bundles);
        Assert.Equal("hello", Read(manager, "notes", "note")!.Text);
    }

    [Fact]
    public void The_backup_address_helps_out()
    {
        var package = Offer("first", "notes", "hello");
        // The copy is made before the damage and stays in the folder named after the hash, so the
        // backup address carries the same hash although its file name differs.
        var spare = Path.Combine(Path.GetDirectoryName(FileOf(package))!, "spare");
        File.Copy(FileOf(package), spare);
        Damage(package, "altered");
        var manager = Open(package with { backup_url = new Uri(spare).AbsoluteUri });
        Assert.Equal("hello", Read(manager, "notes", "note")!.Text);
        ExpectLogged("was altered");
    }

    [Fact]
    public void A_new_version_takes_the_place_of_the_old_one()
    {
        var manager = Open(Offer("first", "notes", "old"));
        Assert.Equal("old", Read(manager, "notes", "note")!.Text);
        manager.UnloadBundle("notes");
        StaticContentHandler.instance.Reset();
        _groups["first"].Clear();
        manager = Open(Offer("first", "notes", "new"));
        // The old file is still in the folder under the same package name. A file therefore counts
        // as loaded only if it belongs to the listed version.
        Assert.False(manager.IsBundleLoadedToStorage("notes"));
        Assert.Equal("new", Read(manager, "notes", "note")!.Text);
    }

    [Fact]
    public void A_server_at_another_port_has_the_same_packages()
    {
        var package = Offer("first", "notes", "hello");
        var manager = Open(package);
        Read(manager, "notes", "note");
        StaticContentHandler.instance.Reset();
        // Only the origin is new, the path with its hash is the same. Nothing has to answer at
        // this address, since the stored file must be recognised without a download.
        Open(package with { url = "http://127.0.0.1:1" + new Uri(package.url).AbsolutePath });
        manager.ReInitData(StaticContentHandler.instance, StaticContentHandler.instance);
        Assert.True(manager.IsBundleLoadedToStorage("notes"));
        Assert.Equal(0, manager.BundlesLoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame));
    }

    [Fact]
    public void Names_that_lead_out_of_the_folder_are_refused()
    {
        var package = Offer("first", "notes", "hello");
        // The package on the server is sound, only its listed name climbs out. Appended to the
        // bundle folder, it would put the file straight into DataFolder, where the last assertion
        // looks.
        Assert.Null(Read(Open(package with { name = "../notes" }), "../notes", "note"));
        ExpectLogged("no name for a package");
        Assert.False(File.Exists(Path.Combine(DataFolder, "notes.enginekit3d")));
    }

    [Fact]
    public void The_game_waits_for_the_first_group_and_loads_the_later_one_while_it_runs()
    {
        for (var i = 0; i < 5; i++)
            Offer("first", $"first{i}", "hello");
        Offer("later", "later", "hello");
        var manager = Open();
        var (steps, finished) = (0, false);
        manager.BundlesLoadIterator.LoadingProgressChanged += _ => steps++;
        manager.BundlesLoadIterator.LoadingFinished += () => finished = true;
        // Five packages count here; the one in "later" isn't part of what blocks the game.
        Assert.Equal(_groups["first"].Sum(p => p.size), manager.BundlesLoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame));

        var required = manager.LoadRequiredAssetsAndStartBackgroundLoading(null);
        // The promise covers the first group only, while LoadingFinished comes after the
        // background group too. Hence two separate waits.
        Until(() => !BaseDeferred.IsPending(required));
        Assert.True(BaseDeferred.IsResolved(required));
        Until(() => finished);
        // One step per package: five of the first group and one of the later.
        Assert.Equal(6, steps);
        Assert.False(manager.BundlesLoadIterator.IsLoading);
        Assert.Equal(0, manager.BundlesLoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.Background));
        Assert.True(File.Exists(Path.Combine(Bundles, "_bundle_info.json")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pause_loses_nothing_and_ends_with_a_new_start_of_the_game(bool startsAnew)
    {
        for (var i = 0; i < 8; i++)
            Offer("first", $"first{i}", "hello");
        var manager = Open();
        var iterator = manager.BundlesLoadIterator;
        var paused = manager.LoadRequiredAssetsAndStartBackgroundLoading(null);
        // Locked straight after the start, when two downloads are already under way, as
        // MaxCountTogetherLoadedAssets is 2.
        iterator.LockedState = true;
        Until(() => !iterator.IsLoading);
        Assert.True(BaseDeferred.IsRejected(paused));
        // Those two are completed and kept, so of eight packages the sizes of the last six remain.
        // The promise is rejected nevertheless, because the group is incomplete.
        Assert.Equal(_groups["first"].Skip(2).Sum(p => p.size), iterator.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame));

        // Both ways must lift the pause: a new list, as at a restart of the game, or simply
        // unlocking.
        if (startsAnew)
            manager.ReInitData(StaticContentHandler.instance, StaticContentHandler.instance);
        else
            iterator.LockedState = false;
        var resumed = manager.LoadRequiredAssetsAndStartBackgroundLoading(null);
        Until(() => !BaseDeferred.IsPending(resumed));
        Assert.True(BaseDeferred.IsResolved(resumed));
    }

    [Fact]
    public void A_required_package_that_fails_stops_the_start_and_is_tried_again()
    {
        Offer("first", "good", "hello");
        var bad = Offer("first", "bad", "hello");
        // Kept before the damage, to repair the server later under the same url.
        var whole = File.ReadAllBytes(FileOf(bad));
        Damage(bad, "short");
        var manager = Open();
        var failures = 0;
        var first = manager.LoadRequiredAssetsAndStartBackgroundLoading(() => failures++);
        Until(() => !BaseDeferred.IsPending(first));
        Assert.True(BaseDeferred.IsRejected(first));
        // The callback comes once for the failed start, not once per download attempt.
        Assert.Equal(1, failures);
        AllowLogged("www error");

        File.WriteAllBytes(FileOf(bad), whole);
        var second = manager.LoadRequiredAssetsAndStartBackgroundLoading(null);
        Until(() => !BaseDeferred.IsPending(second));
        Assert.True(BaseDeferred.IsResolved(second));
    }

    [Fact]
    public void A_sprite_fetches_its_picture_once_the_list_of_packages_is_there()
    {
        var sprite = Place<SpriteWidget>();
        sprite.SpriteName = "garden";
        var loader = sprite.Owner.Add<SpriteAtlasLoader>();
        // Registered without a list, and before the first frame, so that the loader finds a
        // manager but no packages yet.
        Locator.Register<IBundleManager>(LocalPackages.NewManager(new Numbers(1000)));
        // Gives the loader time to ask too early. Its request has to survive until Open publishes
        // the list.
        Frames(2);
        // The entry in the zip is called garden.png, which is why the atlas knows the picture as
        // "garden".
        Offer("first", "garden", "garden.png", File.ReadAllBytes(Path.Combine(BuiltContent.Folder, "resources", "_sprFx_FrozenTXT.png")));
        Open();
        Until(() => sprite.Atlas != null);
        Assert.True(sprite.Atlas!.Get("garden")!.Width > 0);
        Assert.Equal("garden", sprite.SpriteName);

        loader.UnloadElement("garden");
        Frames(1);
        Assert.True(sprite.Atlas == null);
        var missing = false;
        loader.LoadAtlas("nowhere", onComplete: () => missing = true);
        // No frame has passed since the call: for an unknown name onComplete runs before LoadAtlas
        // returns.
        Assert.True(missing);
        ExpectLogged("OnElementLoaded nowhere");
        ExpectLogged("OnAtlasLoaded atlas == null for nowhere");
    }

    /// <summary>
    /// Meant for the file urls that Offer makes, so take the path before the url is exchanged for
    /// an http one.
    /// </summary>
    private static string FileOf(StaticContentHandler.StaticContentInfo package) => new Uri(package.url).LocalPath;

    /// <summary>Responds to one request with a body that may differ from its announced length.</summary>
    private static void Answer(TcpListener server, long length, IEnumerable<byte[]> body)
    {
        using var client = server.AcceptTcpClient();
        using var line = client.GetStream();
        // Reads the request up to the empty line that ends its headers. Closing a socket with
        // unread input can reset the connection and lose the answer. The reader isn't disposed, as
        // that would close the stream before the reply.
        for (var request = new StreamReader(line); request.ReadLine() is { Length: > 0 };)
            continue;
        try
        {
            // "Connection: close" makes the client open a new connection for its next attempt,
            // which the next Answer is waiting to accept.
            line.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {length}\r\n\r\n"));
            foreach (var part in body)
                line.Write(part);
        }
        catch (IOException)
        {
            // The game has hung up.
        }
    }

    /// <summary>
    /// Spoils the file but not its listed size or url. For n bytes, "short" leaves n - 1, "long"
    /// makes n + 1, and "altered" keeps n and flips one bit of the last byte, so only the hash can
    /// tell. "gone" stops after the deletion.
    /// </summary>
    private static void Damage(StaticContentHandler.StaticContentInfo package, string how)
    {
        var bytes = File.ReadAllBytes(FileOf(package));
        File.Delete(FileOf(package));
        if (how == "altered")
            bytes[^1] ^= 1;
        if (how != "gone")
            File.WriteAllBytes(FileOf(package), how == "short" ? bytes[..^1] : how == "long" ? [.. bytes, 0] : bytes);
    }

    private static TextAsset? Read(AssetBundlesManager manager, string package, string name)
    {
        var answer = manager.LoadObjectAsync<TextAsset>(package, name);
        Until(() => !BaseDeferred.IsPending(answer));
        // A package or object that can't be had is no rejection: the promise resolves with null,
        // which is what the tests look for.
        Assert.True(BaseDeferred.IsResolved(answer));
        return ((Deferred<TextAsset?>)answer).Result;
    }

    /// <summary>Puts a package with one text on the server.</summary>
    private StaticContentHandler.StaticContentInfo Offer(string group, string name, string text) =>
        Offer(group, name, "note.txt", Encoding.UTF8.GetBytes(text));

    private StaticContentHandler.StaticContentInfo Offer(string group, string name, string file, byte[] content)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so the inner block must end before
        // the bytes are taken. leaveOpen keeps the stream alive for the Length read below.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = zip.CreateEntry(file).Open())
            entry.Write(content);
        // The folder is named after the SHA-256 of the whole zip. The listed entry has no separate
        // field for a hash, so the url is what carries it.
        var place = Path.Combine(DataFolder, "server", Convert.ToHexStringLower(SHA256.HashData(bytes.ToArray())), name);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllBytes(place, bytes.ToArray());
        _groups[group].Add(new() { name = name, url = new Uri(place).AbsoluteUri, size = (int)bytes.Length });
        // The entry that is also in the group. A copy made with "with" is not, and reaches the
        // manager only if it is passed to Open.
        return _groups[group][^1];
    }

    /// <summary>A manager that has got the list of all packages, or of one.</summary>
    private AssetBundlesManager Open(StaticContentHandler.StaticContentInfo? only = null, int patience = 1000)
    {
        // Goes to the one shared handler, and before the manager is built, so the manager finds
        // the list in place. With a single package the groups are ignored.
        StaticContentHandler.instance.OnGetStaticContentInfo(MvlError.Success, new()
        {
            result = new()
            {
                assets = only == null ? _groups : new() { ["first"] = [only] },
                als_config = new() { ["later"] = new() { block_game_unlock_type = "coming_soon", block_game_unlock_value = "0" } },
            },
        });
        return LocalPackages.NewManager(new Numbers(patience));
    }

    /// <summary>
    /// Small fixed limits on which the tests count: three attempts in all, not three after the
    /// first, and two downloads at a time.
    /// </summary>
    private sealed class Numbers(int patience) : IAssetsBundleManagerConstants
    {
        public bool IsInited => false;
        public bool assetBundlesStatisticsIsEnabled => false;
        public int assetBundlesStatisticsSendDelay => 0;
        public int assetBundlesStatisticsDataIsActualTime => 0;
        public int AssetBundleLoadTimeout => patience;
        public int AssetBundleLoadRetryAttempts => 3;
        public float AssetBundleLoadRetryDelay => 0.1f;
        public int MaxCountTogetherLoadedAssets => 2;
        public int CountTogetherLoadedAssetsInBackground => 2;
    }
}
