/*
 * Starts a server on a content folder, logs in with a test client and checks that config tables,
 * texts and packages come back as their lists announce them. The first tests ask for a list,
 * follow the addresses in it and compare the bytes with the announced name, hash, version or size.
 * The last two change files, so they first point `_content` at a copy of the tables, which
 * `Options` hands to the server. They show that build.json marks a build as complete: while it is
 * missing, a running server keeps to the old build and a starting one waits.
 */
using System.Security.Cryptography;
using MessagePack;
using Tactorix.Config.Tables;
using Tactorix.Foundation.Util;
using Tactorix.Serialization;

namespace Tactorix.Server.Tests;

/// <summary>Tables, texts and packages, read with the client's own records.</summary>
public sealed class ContentTests : ServerTest
{
    /// <summary>
    /// Options reads this anew each time, so a test that needs another folder sets it before it
    /// calls Restart.
    /// </summary>
    private string _content = BuiltContent.Folder;

    protected override ServerOptions Options => base.Options with { ContentFolder = _content };

    [Fact]
    public async Task Every_table_comes_as_it_was_announced()
    {
        var client = await LogIn();
        var tables = (await client.Result("configs/get_config_hashes", """{"config_names":null}"""))["config_data"]!.AsObject();
        Assert.True(tables.Count > 70);
        foreach (var (name, table) in tables)
        {
            var data = Read<ConfigData>(await client.Get(table!["url"]!.ToString()));
            Assert.Equal(name, data.name);
            // The hash is that of the unpacked table, so the data must be unzipped before it is
            // compared.
            Assert.Equal(table["hash"]!.ToString(), MyUtil.GetMD5(ConfigsReaderUtils.UnzipBytes(data.data)!));
        }
        // "Quests" is no table in the answer; it brings the four tables whose names end so.
        // Sorting keeps the check free of the order in which they come.
        var asked = (await client.Result("configs/get_config_hashes", """{"config_names":["Quests"]}"""))["config_data"]!.AsObject();
        Assert.Equal(["DailyQuests", "EpicQuests", "MiniEventsQuests", "WeeklyQuests"], asked.Select(table => table.Key).Order());
    }

    [Theory]
    [InlineData("/loc/tactorix/", "/loc/cc_api/tactorix/")]
    [InlineData("/localization/", "/cc_api/localization/")]
    public async Task Texts_come_by_language_and_fragment(string service, string texts)
    {
        var client = await LogIn();
        Assert.Contains(
            "English", Read<LocalizationLanguagesResponse>(await client.Get(service + "get_languages")).result!.languages!.Keys);
        var versions = Read<VersionsResponse>(await client.Get(service + "get_versions/published/en")).result!;
        var fragment = Read<LocalizationResponse>(
            await client.Get($"{texts}get_localization/published/en/hub/{versions["hub"]}")).result!["hub"];
        Assert.Equal(versions["hub"], fragment.Version);
        Assert.NotEmpty(fragment.Localization!);
        Assert.Equal(versions, Read<VersionsResponse>(await client.Get(service + "get_versions/published/xx")).result); // unknown: English
    }

    /// <summary>
    /// The slash is written as %2f so that it stays within one part of the address; a plain "../"
    /// would already be resolved by the client's Uri.
    /// </summary>
    [Theory]
    [InlineData("/cc_api/configs_msgpack/..%2f..%2fbuild.json/x")]
    [InlineData("/loc/cc_api/tactorix/get_localization/published/en/..%2f..%2fbuild/x")]
    [InlineData("/loc/cc_api/tactorix/get_localization/published/..%2f/ui/x")]
    public async Task Names_never_become_paths(string address)
    {
        var client = await LogIn();
        Assert.Equal(404, Read<ConfigData>(await client.Get(address)).error?.code ?? 404);
    }

    [Fact]
    public async Task Packages_are_what_their_address_says()
    {
        var client = await LogIn();
        var groups = (await client.Result(
            "/chess/get_assets_with_als", """{"state":"release","static_type":"android_bundles"}"""))["assets"]!.AsObject();
        foreach (var package in groups.SelectMany(group => group.Value!.AsArray()).Take(5))
        {
            var address = package!["url"]!.ToString();
            var file = await client.Get(address);
            Assert.Equal(package["size"]!.GetValue<int>(), file.Length);
            // The last part but one of the address is the hash: "packages/0123/teapot" would give
            // "0123".
            Assert.Equal(address.Split('/')[^2], Convert.ToHexStringLower(SHA256.HashData(file)));
        }
    }

    /// <summary>A new build needs no restart of the server. What players get while its files come into place belongs together.</summary>
    [Fact]
    public async Task A_new_build_takes_the_place_of_the_old()
    {
        const string package = "packages/0123/teapot";
        _content = CopyTables();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_content, package))!);
        File.WriteAllText(Path.Combine(_content, package), "of an earlier build");
        await Restart();
        var client = await LogIn();
        var (news, context) = await ListNews();
        var old = await client.Get(news);

        // build.json goes first, then a table changes. News.bin gets the bytes of another table,
        // yet address, context and content must all stay those of the old build.
        File.Delete(Path.Combine(_content, "build.json"));
        File.Copy(Path.Combine(_content, "tables", "Arenas.bin"), Path.Combine(_content, "tables", "News.bin"), overwrite: true);
        Assert.Equal((news, context), await ListNews());
        Assert.Equal(old, await client.Get(news));

        // This completes the exchange. The id becomes the context of the next list, and even the
        // old address stops giving the old bytes.
        File.WriteAllText(Path.Combine(_content, "build.json"), """{"id":"later"}""");
        Assert.Equal("later", (await ListNews()).Context);
        Assert.NotEqual(old, await client.Get(news));
        Assert.Equal("of an earlier build"u8.ToArray(), await client.Get("/" + package)); // for a game that still has that list

        async Task<(string Address, string Context)> ListNews()
        {
            var list = await client.Result("configs/get_config_hashes", """{"config_names":["News"]}""");
            return (list["config_data"]!["News"]!["url"]!.ToString(), list["config_context"]!.ToString());
        }
    }

    /// <summary>A server that begins while the compiler exchanges the files waits for the last one.</summary>
    [Fact]
    public async Task A_server_begins_with_a_whole_build()
    {
        _content = CopyTables();
        var (name, away) = (Path.Combine(_content, "build.json"), Path.Combine(Folder, "build.json"));
        File.Move(name, away);
        // Runs beside the test, because the start can't end before the test has moved build.json
        // back.
        var start = Task.Run(Restart);
        await Task.Delay(100);
        Assert.False(start.IsCompleted);
        File.Move(away, name);
        // Also brings out an error of the start, which would otherwise go unseen.
        await start;
    }

    private static T Read<T>(byte[] answer) => MessagePackSerializer.Deserialize<T>(answer, RecordSerializer.Options);
}
