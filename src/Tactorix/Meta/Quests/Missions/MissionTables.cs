/*
 * Loads three tables of missions, mission ranks and monster slots, and answers lookups by key.
 * Constructing a helper makes it the instance behind its class's static getters, and fills it at
 * once if read_xml is set; otherwise it stays empty until ReadObjectsListFromConfig is called.
 * That method clears the old entries and passes each row to the derived class's Read, which parses
 * it and stores it under its key. Missions name their slots by id, and these are looked up when
 * ConditionsMet runs, so the tables may be loaded in any order.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Startup;

namespace Tactorix.Meta.Quests.Missions;

/// <summary>An errand that monsters are sent on for some time.</summary>
public sealed class MissionData(MyDataRow row)
{
    /// <summary>
    /// Templates that stay with the row; GetRewards hands out clones, so applying a reward leaves
    /// these as they were read.
    /// </summary>
    private readonly List<IReward> mission_rewards = RewardUtils.ParseRewards(row["reward_type"], row["reward_id"], row["reward_qty"]);
    private readonly List<IUnlockData> mission_unlocks = UnlockDataUtils.ParseUnlockList(row["unlock_type"], row["unlock_value"]);

    public int mission_id { get; } = Cells.Int(row["id"]);

    public ItemRarity mission_rarity { get; } = EquipDataHelper.GetItemRaritybyString(row["rarity"]);

    /// <summary>A slot's id for each monster.</summary>
    public List<string> required_conditions { get; } = MyUtil.StringToStringList(row["mission_slots"]);

    /// <summary>In seconds.</summary>
    public int mission_time { get; } = Cells.Int(row["time"]);

    /// <summary>Towards the next mission rank.</summary>
    public int reward_exp { get; } = Cells.Int(row["mission_exp"]);

    /// <summary>
    /// An id that is listed twice counts twice, as each place takes a monster of its own.
    /// </summary>
    public int monster_count => required_conditions.Count;

    /// <summary>
    /// The key is built from the id, so mission 12 looks up "#mission_title_12". The invariant
    /// culture keeps the key independent of the player's locale.
    /// </summary>
    public string Title => Localization.Localize(string.Create(CultureInfo.InvariantCulture, $"#mission_title_{mission_id}"));

    public string DescrLong => Localization.Localize(string.Create(CultureInfo.InvariantCulture, $"#mission_descr_long_{mission_id}"));

    /// <summary>
    /// Evaluated at each access instead of being stored, since the answer can change after the
    /// table was read.
    /// </summary>
    public bool IsUnlocked => UnlockDataUtils.Unlocked(mission_unlocks);

    /// <summary>Copies, which may be applied.</summary>
    public List<IReward> GetRewards() => mission_rewards.ConvertAll(reward => reward.Clone());

    /// <summary>Whether each monster may take the slot of its place, and none is missing.</summary>
    public bool ConditionsMet(IReadOnlyList<MonsterData> monsters) =>
        monsters.Count == monster_count
        && required_conditions.Index()
            .All(slot => MyUtil.MonsterFitsConditions(MissionSlotDataHelper.GetSlot(slot.Item) ?? [], monsters[slot.Index]));
}

/// <summary>How experienced the player is in sending monsters out.</summary>
public sealed class MissionRankData(MyDataRow row)
{
    /// <summary>
    /// Ranks must follow one another without a gap: MissionModule looks up rank + 1 and takes a
    /// missing one for the end of the ladder.
    /// </summary>
    public int rank { get; } = Cells.Int(row["rank"]);

    /// <summary>The experience that leads to the next rank.</summary>
    public int required_exp { get; } = Cells.Int(row["rank_exp"]);

    // Only the server uses these, when it draws missions.
    public int slot_count { get; } = Cells.Int(row["slots"]);
    public List<ItemRarity> mission_rarities { get; } =
        MyUtil.StringToStringList(row["missions_rarity"]).ConvertAll(EquipDataHelper.GetItemRaritybyString);
    public List<int> max_mission_count { get; } = MyUtil.StringToIntList(row["max_value"]);
}

/// <summary>A table of the missions, stored as rows. A row that can't be read is left out.</summary>
public abstract class MissionTable : XMLHandler
{
    /// <summary>
    /// Calls overridden members from a base constructor. This works because C# runs the field
    /// initializers of the derived class first, so its dictionary exists by then; a dictionary
    /// created in a constructor body would still be null here.
    /// </summary>
    protected MissionTable(string table, bool read_xml)
    {
        _initPaths(table);
        Become();
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    /// <summary>
    /// The key column must come first, because its cells are passed to ReadRows as the names of the
    /// rows. A column that Read uses has to be listed here to be requested from the table.
    /// </summary>
    protected abstract IReadOnlyList<string> Columns { get; }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Without this, a second read would fail on keys that are already there. It comes before
        // the JSON check, so in that mode the table ends up empty.
        Clear();
        if (XmlHelpersInitializer.READ_FROM_JSON)
        {
            Log.Error("Read from Json not supported!");
            return;
        }
        // Cells are requested as text and parsed row by row later, so a malformed number spoils
        // one row and not the whole read. A table that yields null counts as having no rows.
        var rows = _readXml([.. Columns.Select(name => new ColumnItem(name, typeof(string)))])?.Rows ?? [];
        ReadRows(rows.ConvertAll(row => row[Columns[0]]), "mission", i => Read(rows[i]), skipBad: true);
    }

    /// <summary>Makes this reader the one that the static members use.</summary>
    protected abstract void Become();

    protected abstract void Clear();

    /// <summary>
    /// Parses one row and stores it under its key. An exception from here marks the row as
    /// unreadable.
    /// </summary>
    protected abstract void Read(MyDataRow row);
}

public sealed class MissionDataHelper(bool read_xml) : MissionTable("SingleMissions", read_xml)
{
    /// <summary>
    /// The helper constructed last; null before the first one, which the getters answer with null
    /// or an empty collection.
    /// </summary>
    private static MissionDataHelper? _instance;
    private readonly Dictionary<int, MissionData> _missions = [];

    protected override IReadOnlyList<string> Columns =>
        ["id", "rarity", "mission_slots", "time", "mission_exp", "reward_type", "reward_id", "reward_qty", "unlock_type", "unlock_value"];

    /// <summary>
    /// A view of the dictionary, not a copy, so it reflects a later reread.
    /// </summary>
    public static IReadOnlyCollection<MissionData> All => _instance?._missions.Values ?? (IReadOnlyCollection<MissionData>)[];

    public static MissionData? GetMission(int mission_id) => _instance?._missions.GetValueOrDefault(mission_id);

    protected override void Become() => _instance = this;

    protected override void Clear() => _missions.Clear();

    protected override void Read(MyDataRow row)
    {
        // Parsed completely before it is stored, so a bad cell leaves no half-read mission behind.
        var mission = new MissionData(row);
        // Add throws on an id that is already there, so of two rows with the same id the first one
        // stays.
        _missions.Add(mission.mission_id, mission);
    }
}

public sealed class MissionRankDataHelper(bool read_xml) : MissionTable("MissionRank", read_xml)
{
    private static MissionRankDataHelper? _instance;
    private readonly Dictionary<int, MissionRankData> _ranks = [];

    protected override IReadOnlyList<string> Columns => ["rank", "rank_exp", "slots", "missions_rarity", "max_value"];

    /// <summary>
    /// Null for a rank beyond the table. MissionModule relies on this to stop raising the rank and
    /// to report int.MaxValue as the required experience.
    /// </summary>
    public static MissionRankData? GetRank(int rank) => _instance?._ranks.GetValueOrDefault(rank);

    protected override void Become() => _instance = this;

    protected override void Clear() => _ranks.Clear();

    protected override void Read(MyDataRow row)
    {
        var rank = new MissionRankData(row);
        _ranks.Add(rank.rank, rank);
    }
}

public sealed class MissionSlotDataHelper(bool read_xml) : MissionTable("MissionSlots", read_xml)
{
    private static MissionSlotDataHelper? _instance;
    /// <summary>
    /// GetSlot hands out these very lists, so callers must not change them.
    /// </summary>
    private readonly Dictionary<string, List<MissionCondition>> _slots = [];

    protected override IReadOnlyList<string> Columns => ["slot_id", "slot_types", "slot_values"];

    /// <summary>Null for an unknown slot, which has no conditions.</summary>
    public static List<MissionCondition>? GetSlot(string slot_id) => _instance?._slots.GetValueOrDefault(slot_id);

    protected override void Become() => _instance = this;

    protected override void Clear() => _slots.Clear();

    protected override void Read(MyDataRow row)
    {
        var conditions = new List<MissionCondition>();
        _slots.Add(row["slot_id"], conditions);
        var (types, values) = (MyUtil.StringToStringList(row["slot_types"]), MyUtil.StringToStringList(row["slot_values"]));
        // A slot with an empty cell imposes no conditions; it keeps the empty list added above.
        if (types.Count == 0 || values.Count == 0)
            return;
        // Zip would silently drop the surplus of the longer list, so unequal counts are refused
        // first.
        if (types.Count != values.Count)
            throw new InvalidDataException("Type and values counts not equal!!! Slot id " + row["slot_id"]);
        foreach (var (word, value) in types.Zip(values))
        {
            var type = MissionCondition.GetTypeByString(word);
            // Equal pairs are merged and counted: the same race listed twice plus one "promote"
            // gives two conditions, with requiredCount 2 and 1. Values are compared as text, so
            // "2" and "02" stay separate.
            if (conditions.Find(condition => condition.type == type && condition.condition == value) is { } same)
                same.AddSameMission();
            else
                conditions.Add(new(type, value));
        }
    }
}
