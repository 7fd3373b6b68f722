/*
 * Reads the campaign's bosses and offers them by id through static members that work on the reader
 * created last. The table is read in the constructor or at the first access to BossesDict.
 * BattleWarlordsDataHelper joins these bosses with the warlords and keeps the result, so it needs
 * a Reset after the table is read again.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Pve;

/// <summary>A leader of the campaign's enemies.</summary>
public sealed class BossData(BossesConfigData table, int i) : IBattleWarlordData
{
    private readonly string[] _greetSounds = table.greet_sounds[i].Split(',');
    private readonly string[] _victorySounds = table.victory_sounds[i].Split(',');
    private readonly string[] _farewellSounds = table.farewell_sounds[i].Split(',');

    public string Id { get; } = table.id[i];

    public string Image { get; } = table.image[i];

    public string? PortraitImage { get; } = table.portrait_image[i];

    public Rarity Rarity { get; } = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);

    public string? AppearEffect { get; } = table.appear_effect[i];

    /// <summary>
    /// This column may be missing from the table as a whole, and then the effect is null.
    /// </summary>
    public string? DisappearEffect { get; } = table.disappear_effect?[i];

    public string TryGetPortraitImage() => string.IsNullOrEmpty(PortraitImage) ? Image : PortraitImage;

    public string? GetGreetSound() => _greetSounds.GetRandom();

    public string? GetVictorySound() => _victorySounds.GetRandom();

    public string? GetFarewellSound() => _farewellSounds.GetRandom();

    public string? GetNewSlotSound() => null;

    /// <summary>
    /// The whole key is put in lower case, so the id "Orc_King" looks up
    /// "#customization_warlord_orc_king".
    /// </summary>
    public string GetName() => Localization.Localize(("#customization_warlord_" + Id).ToLowerInvariant());
}

/// <summary>The table "Bosses".</summary>
public sealed class BossesDataHelper : XMLHandler
{
    /// <summary>
    /// Null means not read yet, while an empty dictionary means read without rows. The order
    /// matters, because the first entry is the default boss.
    /// </summary>
    private OrderedDictionary<string, BossData>? _bossesDict;

    public BossesDataHelper(bool read_xml)
    {
        _initPaths("Bosses");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static BossesDataHelper? instance { get; private set; }

    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyDictionary<string, BossData> BossesDict
    {
        get
        {
            // Without a reader the result is an empty dictionary, and GetDefaultBoss then throws
            // because there is no first boss.
            if (instance is { _bossesDict: null })
                instance.ReadObjectsListFromConfig();
            return instance?._bossesDict ?? [];
        }
    }

    public static IEnumerable<BossData> Bosses => BossesDict.Values;

    /// <summary>The default boss for an unknown id.</summary>
    public static BossData GetBossById(string? id) => BossesDict.GetValueOrDefault(id ?? "") ?? GetDefaultBoss();

    /// <summary>The table's first boss.</summary>
    public static BossData GetDefaultBoss() => Bosses.First();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Filled aside and assigned last, so an exception that leaves this method keeps the
        // earlier state; if that was null, the next access to BossesDict tries again.
        var bosses = new OrderedDictionary<string, BossData>();
        if (ReadXmlObjectFromZipFile<BossesConfigData>() is { } table)
            ReadRows(table.id, "boss", i => bosses.Add(table.id[i], new BossData(table, i)));
        _bossesDict = bosses;
    }
}
