/*
 * Follows texts from the request to Localize, with FakeServer playing both the text service and
 * the game server. A test sets answers by url with Offer, starts a load through Load or a change
 * of language, and _server.Run then delivers the answers. The checks look at the texts shown and
 * at Asked, the list of requested urls. Further tests cover the stored fragments, the built-in
 * files, the choice of language and the usage statistics. The constructor registers the server
 * state and link before it takes the shared Localization instance.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Serialization;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Tactorix.Tests.Config;

/// <summary>The whole way of the texts: built-in ones, the text service, the game server in its place, the store.</summary>
public class TextLoadingTests : TableTest
{
    private const string Service = "https://texts/loc/";

    private readonly FakeServer _server = new();
    private readonly Localization _texts;
    /// <summary>
    /// Device.Languages is static, so the former value is kept here and put back in Dispose;
    /// otherwise later tests would start in this test's language.
    /// </summary>
    private readonly IReadOnlyList<string> _deviceLanguages = Device.Languages;

    public TextLoadingTests()
    {
        // The region plays no part in the requests: with "en-GB" the texts are asked for under
        // "en".
        Device.Languages = ["en-GB"];
        Locator.Register<IServerState>(ServerStateController.Of(new(Service)));
        Locator.Register<IServerLink>(_server);
        _texts = Localization.instance;
        // Permitted, not demanded: tests that write no built-in English file may cause this
        // report, the others need not.
        AllowLogged("Cant find XML/Localization_en in Resources");
    }

    public override void Dispose()
    {
        Device.Languages = _deviceLanguages;
        base.Dispose();
    }

    [Fact]
    public void A_key_brings_its_text_and_fills_it()
    {
        Offer("en", ("Main", "1", new() { ["#reward"] = "You get %count% %item%, %count%!", ["#gold"] = "gold", ["#empty"] = "" }));
        Load();

        // A quoted value that starts with # is itself looked up, so '#gold' becomes gold. A plain
        // quoted value such as 'tin' keeps its quotes. One parameter fills each place that names
        // it, here both %count%.
        Assert.Equal("You get 5 gold, 5!", Localization.Localize("#reward?count=5&item='#gold'"));
        Assert.Equal("You get 5 'tin', 5!", Localization.Localize("#reward?count=5&item='tin'"));
        Assert.Equal("#unknown", Localization.Localize("#unknown?count=5"));
        // Without parameters after the question mark the string is not taken apart, and a string
        // without # is no key. Both come back unchanged.
        Assert.Equal("#gold?", Localization.Localize("#gold?"));
        Assert.Equal("gold?a=b", Localization.Localize("gold?a=b"));
        // An empty text counts as missing, so the key is shown.
        Assert.Equal("#empty", Localization.Localize("#empty"));
        Assert.Equal("", Localization.Localize(""));
    }

    [Fact]
    public void Only_changed_fragments_are_fetched_and_a_language_only_once_in_a_session()
    {
        Offer("en", ("Main", "1", new() { ["#a"] = "old" }), ("Shop", "1", new() { ["#b"] = "b" }));
        Load();
        // Only Main has a new version. Shop keeps version 1, so its text must come from the first
        // load and not from a request.
        Offer("en", ("Main", "2", new() { ["#a"] = "new" }), ("Shop", "1", new() { ["#b"] = "b" }));
        Assert.Equal(["get_versions/published/en", "get_localization/published/en/Main/2"], Load());
        Assert.Equal("new", Localization.Localize("#a"));
        Assert.Equal("b", Localization.Localize("#b"));

        // The label hangs below the UIRoot and hears of the new texts through OnLocalize, once the
        // Russian ones have arrived.
        var label = new SceneItem("Label", Place<UIRoot>().Owner).Add<Listener>();
        Offer("ru", ("Main", "2", new() { ["#a"] = "по-русски" }));
        _texts.currentLanguage = Language.Russian;
        _server.Run();
        Assert.Equal("по-русски", label.Heard);
        _server.Asked.Clear();
        // English was loaded earlier in this session, so its text is there at once, without a run
        // of the server.
        _texts.currentLanguage = Language.English;
        Assert.Equal("new", Localization.Localize("#a"));
        Assert.Empty(_server.Asked);
    }

    [Fact]
    public void Going_back_to_a_language_retires_the_load_of_another()
    {
        Offer("en", ("Main", "1", new() { ["#a"] = "english" }));
        Offer("de", ("Main", "7", new() { ["#a"] = "deutsch" }));
        Load();
        _server.Asked.Clear();

        // Both changes come before the server runs, so the German load is still waiting for its
        // answer when English returns.
        _texts.currentLanguage = Language.German;
        _texts.currentLanguage = Language.English;
        _server.Run();

        // Version 7 exists only in German. A request for it under "en" would mean that the German
        // answer was used for the English load.
        Assert.DoesNotContain(_server.Asked, url => url.Contains("/en/Main/7"));
        Assert.Equal("english", Localization.Localize("#a"));
    }

    [Fact]
    public void The_game_server_answers_when_the_text_service_fails_and_the_texts_come_once()
    {
        Offer("en", ("Main", "1", new() { ["#a"] = "a" }), ("Shop", "1", new() { ["#b"] = "b" }));
        // This replaces the answer that Offer has just set: the text service gives Main but fails
        // for Shop, which the game server then has to supply.
        _server.Answer(Service + "cc_api/tactorix/get_localization/published/en/Shop/1", null);
        _server.Answer(
            "https://game/localization/get_versions/published/en",
            new VersionsResponse { result = new() { ["Main"] = "1", ["Shop"] = "1" } });
        _server.Answer(
            "https://game/cc_api/localization/get_localization/published/en/Shop/1",
            new LocalizationResponse { result = new() { ["Shop"] = new("1", new() { ["#b"] = "b" }) } });
        var times = 0;

        _texts.LoadLocalizationOnStart(() => times++, clearSessionInfo: true);
        _server.Run();

        // The two fragments come from different servers, yet the callback must run once, when both
        // are there.
        Assert.Equal(1, times);
        Assert.Equal("a", Localization.Localize("#a"));
        Assert.Equal("b", Localization.Localize("#b"));
    }

    [Fact]
    public void Stored_texts_survive_damage_strange_names_and_a_silent_service()
    {
        var cache = new LocalizationCacheHandler("en", "published");
        // Two names differ only in case, which some file systems do not tell apart, and one holds
        // path signs. All three must still be kept as separate fragments.
        cache.UpdateCache(new Dictionary<string, FragmentData>
        {
            ["Main"] = new("1", new() { ["#a"] = "a" }),
            ["main"] = new("1", new() { ["#b"] = "b" }), ["../x"] = new("1", new() { ["#c"] = "c" }),
        });
        Assert.All(Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories), file =>
            Assert.StartsWith(DataFolder, Path.GetFullPath(file)));
        // Broken JSON in the file that belongs to "main", and to neither of the other two.
        File.WriteAllText(DataFolder + "/localization/main_published_en.txt", "{");

        // A second handler has to read the files; the first one was given the texts directly.
        cache = new LocalizationCacheHandler("en", "published");
        var found = new List<string>();
        cache.LoadFragmentsFromCache(cache.GetCachedFragmentsName()).Done(fragments => found.AddRange(fragments.Keys));

        ExpectLogged("Texts cannot be read from main_published_en.txt");
        Assert.Equal(["Main", "../x"], found);
        Assert.Equal("", cache.GetCacheVersion("main")); // so that it is fetched again
    }

    [Fact]
    public void Texts_that_cannot_be_stored_are_shown_all_the_same()
    {
        Directory.CreateDirectory(DataFolder + "/localization/main_published_en.txt"); // in the file's place
        Offer("en", ("main", "1", new() { ["#a"] = "a" }));
        Load();
        Assert.Equal("a", Localization.Localize("#a"));
        ExpectLogged("Texts cannot be written to main_published_en.txt");
    }

    [Fact]
    public void A_language_without_built_in_texts_begins_in_English()
    {
        Directory.CreateDirectory(ContentFolder + "/resources/XML");
        File.WriteAllText(ContentFolder + "/resources/XML/Localization_en.txt", "#loading:Loading");
        // Drops what the helper has kept from before the file was written.
        LocalizationHelper.ResetAll();
        // German has no built-in file: that is reported and the English text is used.
        _texts.Load(Language.German, fromLocal: true);
        Assert.Equal("Loading", Localization.Localize("#loading"));
        ExpectLogged("Cant find XML/Localization_de in Resources");
    }

    [Fact]
    public void A_game_offers_and_starts_in_languages_that_it_has_texts_for()
    {
        Directory.CreateDirectory(ContentFolder + "/resources/XML");
        foreach (var code in (string[])["en", "de"])
            File.WriteAllText($"{ContentFolder}/resources/XML/Localization_{code}.txt", "#loading:" + code);
        Localization.Reset();
        LocalizationHelper.ResetAll();
        // Spanish has no built-in text here, so the game starts in English although the device
        // asks for Spanish.
        Device.Languages = ["es-ES"];
        var texts = new SceneItem("Texts").Add<Localization>(); // one that lacks its texts would be logged
        Assert.Equal([Language.English, Language.German], texts.GetLanguagesToInclude());
        Assert.Equal("en", Localization.Localize("#loading"));
    }

    [Fact]
    public void The_players_choice_of_language_wins_over_the_devices()
    {
        Device.Languages = ["de-AT"];
        _texts.AddLanguageToInclude(Language.German);
        _texts.AddLanguageToInclude(Language.French);
        // "de-AT" leads to German once German is included. When it is removed, French is still
        // included, but the device does not ask for it, so English is chosen.
        Assert.Equal(Language.German, _texts.GetStartLanguage());
        _texts.RemoveLanguageToInclude(Language.German);
        Assert.Equal(Language.English, _texts.GetStartLanguage());

        var profile = new Profile();
        Locator.Register<IProfileLanguage>(profile);
        _texts.SetPreferedLanguage(Language.French);
        Preferences.Reset(); // the game is killed
        Assert.Equal("fr", profile.Language);
        // Found again after the reset, so the choice was saved when it was made. It is stored
        // under the language's full name, while the profile gets the code "fr".
        Assert.Equal("French", Preferences.GetString("PREFERED_LANGUAGE"));
        Assert.Equal(Language.French, _texts.GetStartLanguage());

        _server.Answer(Service + "tactorix/get_languages", new LocalizationLanguagesResponse
        {
            result = new() { languages = new() { ["English"] = "", ["Welsh"] = "", ["Spanish"] = "" } },
        });
        _texts.LoadAvailableLanguages();
        _server.Run();
        // The service's list replaces the included languages, and Welsh is left out of the result.
        // French is gone as well, so the player's choice no longer applies and the start falls
        // back to English.
        Assert.Equal([Language.English, Language.Spanish], _texts.GetLanguagesToInclude());
        Assert.Equal(Language.English, _texts.GetStartLanguage());
    }

    [Fact]
    public void Used_keys_are_sent_once_when_the_game_ends()
    {
        Store("Constants", new ConstantsConfigData { name = ["a"], value = ["1"] });
        Store("InfraConstants", new ConstantsConfigData
        {
            name = ["send_localization_usage_info", "send_localization_usage_info_interval"],
            value = ["true", "10"],
        });
        // The instances are dropped; they are built only to read the two tables stored above,
        // which turn the sending of used keys on.
        _ = new Constants(true);
        _ = new InfraConstants(true);
        DateTimeModule.SyncServerTime(new DateTime(2026, 5, 1));
        Offer("en", ("Main", "1", new() { ["#a"] = "a" }));
        Load();
        // "#a" is used twice and "#b" has no text: the request must name "#a" once and leave "#b"
        // out.
        _ = Localization.Localize("#a") + Localization.Localize("#a") + Localization.Localize("#b");

        _texts.LocalizationController.CurrentLocale.TrySendStatistic(default);
        // The second call must send nothing, since Assert.Single below allows one request in all.
        _texts.LocalizationController.CurrentLocale.TrySendStatistic(default);

        Assert.Equal(["#a"], Assert.Single(_server.Sent.OfType<SendStatisticsRequest>()).stats_keys!);
    }

    /// <summary>
    /// Answers the versions request with all the given fragments, and each text request under its
    /// own version. A later call for the same language replaces the versions list, so an update is
    /// played by offering a higher version.
    /// </summary>
    private void Offer(string code, params (string Name, string Version, Dictionary<string, string> Texts)[] fragments)
    {
        _server.Answer(
            $"{Service}tactorix/get_versions/published/{code}",
            new VersionsResponse { result = fragments.ToDictionary(f => f.Name, f => f.Version) });
        foreach (var (name, version, texts) in fragments)
            _server.Answer(
                $"{Service}cc_api/tactorix/get_localization/published/{code}/{name}/{version}",
                new LocalizationResponse { result = new() { [name] = new(version, texts) } });
    }

    /// <summary>Loads the texts as a start of the game does, and gives the requests.</summary>
    private List<string> Load()
    {
        // Cleared first, so that the returned list holds the requests of this load alone.
        _server.Asked.Clear();
        var loaded = false;
        _texts.LoadLocalizationOnStart(() => loaded = true, clearSessionInfo: true);
        _server.Run();
        Assert.True(loaded);
        // Keeps what follows "tactorix/", which is nine characters long, so that the expected
        // values stay short. A url without that part would be cut at a meaningless place.
        return _server.Asked.ConvertAll(url => url[(url.IndexOf("tactorix/", StringComparison.Ordinal) + 9)..]);
    }

    private sealed class Listener : SceneNode
    {
        /// <summary>
        /// Stays null until the scene calls OnLocalize; no test calls it directly.
        /// </summary>
        public string? Heard { get; private set; }
        private void OnLocalize(Localization texts) => Heard = texts.Get("#a");
    }

    private sealed class Profile : IProfileLanguage
    {
        public string? Language { get; private set; }
        public void ChangeLanguage(string code) => Language = code;
    }
}
