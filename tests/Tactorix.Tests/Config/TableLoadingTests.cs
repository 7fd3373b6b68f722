/*
 * Drives the loader against FakeServer and checks what is fetched, kept, dropped or reported.
 * Offer sets the hash list and the tables behind it, and Load runs a loader over several frames
 * and returns how it ended as short log lines. Stored tables outlast a Load, so a second Offer and
 * Load in a test show what a change on the server does. The nested Reader records the value it
 * read for each table.
 */
using Tactorix.Config.Tables;
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

/// <summary>The whole way of the tables: hash list, downloads, cache, readers.</summary>
public class TableLoadingTests : TableTest
{
    private const string Hashes = "https://game/gs_api/configs/get_config_hashes";

    private readonly FakeServer _server = new();
    private readonly List<string> _log = [];

    public TableLoadingTests()
    {
        Locator.Register<IServerLink>(_server);
        Place<Initializer>();
    }

    [Fact]
    public void Changed_tables_are_fetched_and_read_one_in_each_frame()
    {
        Offer(("A", "1"), ("B", "1"));
        Assert.Equal(["loaded A,B ctx"], Load("A", "B"));
        // One request for the hash list and one for each table. In the second round only B has a
        // new hash, so A is not fetched again.
        Assert.Equal(3, _server.Asked.Count);

        Offer(("A", "1"), ("B", "2"));
        Assert.Equal(["loaded B ctx"], Load("A", "B"));
        Assert.Equal("2", Reader.Values["B"]);
    }

    [Fact]
    public void Only_wanted_tables_are_fetched()
    {
        // "Foreign" has no reader. "Monsters_1" is taken although it was not asked for by name,
        // and "A_Local_" is left alone although it was asked for and is listed.
        Offer(("A", "1"), ("Foreign", "1"), ("Monsters_1", "1"), ("A_Local_", "1"));

        Assert.Equal(["loaded A,Monsters_1 ctx"], Load("A", "A_Local_"));
    }

    [Fact]
    public void Tables_that_the_server_lists_no_more_are_dropped_but_an_empty_list_drops_nothing()
    {
        Offer(("A", "1"), ("B", "1"));
        Load("A", "B");

        // An empty list counts as a bad response, so both stored tables survive it.
        Offer();
        Assert.Equal(["failed ResponseFormatError"], Load("A", "B"));
        ExpectLogged("The server has listed no tables");
        Assert.Equal(2, ConfigsStorageManager.GetAllConfigsList().Count);

        Offer(("A", "1"));
        Load("A");
        ExpectLogged("RemoveConfig. Remove local config: B");
        Assert.Equal(["A"], ConfigsStorageManager.GetAllConfigsList().Keys);
    }

    [Fact]
    public void A_damaged_table_with_a_right_hash_is_fetched_once_more()
    {
        Offer(("A", "1"));
        Load("A");
        // The stored hash still matches the server's, so only reading reveals the damage. The
        // table is then removed and fetched anew.
        StoreBytes("A", [1, 2, 3]);

        // The two spaces enclose an empty list of names: the table that had to be fetched again is
        // not named in the result.
        Assert.Equal(["loaded  ctx"], Load("A"));
        ExpectLogged("Parse error: A: ");
        ExpectLogged("RemoveConfig");
        Assert.Equal("1", Reader.Values["A"]);
    }

    [Fact]
    public void A_table_that_stays_bad_is_reported_and_not_asked_for_for_ever()
    {
        // The hash is also the table's value, so "bad" makes the Reader throw each time. After the
        // second failure the loader gives up.
        Offer(("A", "bad"));

        Assert.Equal(["failed ParseConfigsError"], Load("A"));
        ExpectLogged("no number: bad");
        ExpectLogged("no number: bad");
        ExpectLogged("RemoveConfig");
        Assert.Equal(4, _server.Asked.Count); // list and table, twice
    }

    /// <summary>
    /// The Reader for "Monsters" returns without reading anything, so in that case the loader
    /// itself has to notice that no part has come.
    /// </summary>
    [Theory]
    [InlineData("B")]
    [InlineData("Monsters")] // comes in parts, "Monsters_1" and so on
    public void A_missing_table_is_reported(string missing)
    {
        Offer(("A", "1"));

        Assert.Equal(["failed ParseConfigsError"], Load("A", missing));
        AllowLogged("Config B not found in ");
    }

    [Fact]
    public void A_failed_download_leaves_the_stored_table_alone()
    {
        Offer(("A", "1"));
        Load("A");
        Offer(("A", "2"));
        // This must follow Offer, whose answer for the same address it replaces. The hash is right
        // but the data is missing, so the old table and its hash must stay.
        _server.Answer("https://game/cc_api/configs_msgpack/A", new ConfigData { name = "A", hash = "2" });

        Assert.Equal(["failed ResponseFormatError"], Load("A"));
        ExpectLogged("The table 'A' was not fetched");
        Assert.Equal("1", ConfigsStorageManager.GetAllConfigsList()["A"]);
    }

    [Fact]
    public void Names_and_paths_that_lead_elsewhere_are_refused()
    {
        Offer(("A", "1"), ("../evil", "1"));
        var list = new GetConfigStatesData
        {
            config_context = "ctx",
            config_data = new() { ["A"] = new() { hash = "1", url = "@evil/A" }, ["../evil"] = new() { url = "/x" } },
        };
        _server.Answer(Hashes, new GetConfigStatesResponse { result = list });

        Assert.Equal(["failed ResponseFormatError"], Load("A"));
        ExpectLogged("The server's table 'A' at '@evil/A' is refused");
        ExpectLogged("The server's table '../evil' at '/x' is refused");
        ExpectLogged("The server has listed no tables");
    }

    [Fact]
    public void The_news_are_fetched_without_the_other_tables()
    {
        Offer(("News", "1"), ("A", "1"));
        // This goes to the request handler directly, without a loader or readers. The second call
        // finds the hash unchanged and reports an empty set.
        ConfigRequestHandler.Instance.UpdateRequiredConfigs(["News"], fetched => _log.Add(string.Join(',', fetched.Keys)));
        _server.Run();
        ExpectLogged("configsToUpdate 1");
        ConfigRequestHandler.Instance.UpdateRequiredConfigs(["News"], fetched => _log.Add(string.Join(',', fetched.Keys)));
        _server.Run();

        Assert.Equal(["News", ""], _log);
        Assert.Equal(3, ConfigsStorageManager.GetXmlRevision("News"));
        Assert.True(ConfigsStorageManager.IsConfigUpToDate("News"));
    }

    /// <summary>Lets the server have these tables; the hash is also the one value in it.</summary>
    private void Offer(params (string Name, string Hash)[] tables)
    {
        var list = tables.ToDictionary(t => t.Name, t => new ConfigHashData { hash = t.Hash, url = "/cc_api/configs_msgpack/" + t.Name });
        _server.Answer(Hashes, new GetConfigStatesResponse { result = new() { config_data = list, config_context = "ctx" } });
        foreach (var (name, hash) in tables)
            _server.Answer("https://game/cc_api/configs_msgpack/" + name, new ConfigData
            {
                name = name, hash = hash, revision = 3, data = Zip(new ConstantsConfigData { name = ["value"], value = [hash] }),
            });
    }

    /// <summary>Loads these tables as a start of the game does, and says how it ended.</summary>
    private List<string> Load(params string[] tables)
    {
        // The log is cleared and returned as the same list, so a result is valid only until the
        // next Load. Clearing the requests lets a test count those of one load.
        _log.Clear();
        _server.Asked.Clear();
        var loader = new ConfigsDataLoader(
            tables.Where(t => !t.Contains("_Local_")).ToDictionary(name => name, XMLHandler (name) => new Reader(name)),
            tables.ToHashSet());
        loader.LoadConfigsAsync(
            (fetched, context) => _log.Add($"loaded {string.Join(',', fetched.Keys)} {context}"),
            progress => Assert.InRange(progress, 0.01f, 0.99f),
            error => _log.Add($"failed {error.errorType}"));
        // Each round answers what was asked and then lets one frame pass, in which at most one
        // table is read. A load that needs more than ten rounds would return without its closing
        // line.
        for (var i = 0; i < 10; i++)
        {
            _server.Run();
            Frames(1);
        }
        AllowLogged("configsToUpdate");
        return _log;
    }

    private sealed class Reader : XMLHandler
    {
        /// <summary>
        /// Static, so values from earlier loads remain, and a table that is not read again keeps
        /// its old one.
        /// </summary>
        public static readonly Dictionary<string, string> Values = [];

        public Reader(string name) => _initPaths(name);

        public override void ReadObjectsListFromConfig()
        {
            base.ReadObjectsListFromConfig();
            if (Config_Name == "Monsters")
                return; // no parts
            if (ReadXmlObjectFromZipFile<ConstantsConfigData>() is { } table)
                Values[Config_Name] = int.TryParse(table.value[0], out _)
                    ? table.value[0]
                    : throw new FormatException("no number: " + table.value[0]);
        }
    }
}
