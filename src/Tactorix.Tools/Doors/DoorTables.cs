/*
 * Writes five tables of guild and mission rows into the game's config storage and has the game's
 * own helpers read them from there. Load is the way in: Store puts each table, as gzipped JSON, at
 * the path that the config manager gives for its name, then the storage list is updated, and only
 * then are the helpers constructed. The two guild helpers go to the Locator, where GuildTown looks
 * up prices and limits. The mission helpers are constructed and not kept.
 */
using System.IO.Compression;
using System.Text;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Guilds;
using Tactorix.Config.Tables;
using Tactorix.Meta.Quests.Missions;

namespace Tactorix.Tools.Doors;

/// <summary>The tables of guilds and missions. The game never reads them, so its content has none.</summary>
internal static class DoorTables
{
    /// <summary>
    /// Each row holds the price of reaching its rank and the limits that hold at it. Founding a
    /// guild thus costs the 1500 gold of row 1, and going from rank 1 to 2 costs the 100 influence
    /// of row 2.
    /// </summary>
    private const string GuildRanks = """
        [
          {"id":"1","upgrade_resource":"gold","upgrade_value":"1500","max_members":"5","max_officers":"1","unlock_auto_accept":"false","unlock_min_might":"false"},
          {"id":"2","upgrade_resource":"influence","upgrade_value":"100","max_members":"8","max_officers":"1","unlock_auto_accept":"true","unlock_min_might":"false"},
          {"id":"3","upgrade_resource":"influence","upgrade_value":"300","max_members":"12","max_officers":"2","unlock_auto_accept":"true","unlock_min_might":"true"},
          {"id":"4","upgrade_resource":"influence","upgrade_value":"900","max_members":"18","max_officers":"3","unlock_auto_accept":"true","unlock_min_might":"true"},
          {"id":"5","upgrade_resource":"influence","upgrade_value":"2500","max_members":"25","max_officers":"4","unlock_auto_accept":"true","unlock_min_might":"true"}
        ]
        """;

    /// <summary>
    /// Numbers are written as strings, as in the other tables. The limit for inactive members is
    /// 1209600 seconds, which is 14 days.
    /// </summary>
    private const string GuildConstantValues = """
        [
          {"name":"name_max_length","value":"16"}, {"name":"slogan_max_length","value":"60"}, {"name":"internal_message_max_length","value":"120"},
          {"name":"might_max_length","value":"5"}, {"name":"show_online_duration","value":"300"}, {"name":"guilds_available","value":"1"},
          {"name":"guild_kick_member_after_seconds_inactivity","value":"1209600"}
        ]
        """;

    /// <summary>
    /// Types and values are lists that pair up by position: "fine" asks for rarity rare and promote
    /// 2. The missions name these ids, so renaming one here means renaming it there.
    /// </summary>
    private const string MissionSlots = """
        [
          {"slot_id":"any","slot_types":"","slot_values":""},
          {"slot_id":"warrior","slot_types":"class","slot_values":"warrior"}, {"slot_id":"mage","slot_types":"class","slot_values":"mage"},
          {"slot_id":"shooter","slot_types":"class","slot_values":"shooter"}, {"slot_id":"thief","slot_types":"class","slot_values":"thief"},
          {"slot_id":"plant","slot_types":"race","slot_values":"plant"}, {"slot_id":"beast","slot_types":"race","slot_values":"beast"},
          {"slot_id":"rare","slot_types":"rarity","slot_values":"rare"}, {"slot_id":"epic","slot_types":"rarity","slot_values":"epic"},
          {"slot_id":"seasoned","slot_types":"promote","slot_values":"2"}, {"slot_id":"fine","slot_types":"rarity,promote","slot_values":"rare,2"}
        ]
        """;

    /// <summary>
    /// Rarities and maximum values pair up by position too. In each row the maxima add up to the
    /// slots: rank 2 allows 2 common, 1 uncommon and 1 rare, which makes 4.
    /// </summary>
    private const string MissionRanks = """
        [
          {"rank":"1","rank_exp":"60","slots":"3","missions_rarity":"common,uncommon","max_value":"2,1"},
          {"rank":"2","rank_exp":"150","slots":"4","missions_rarity":"common,uncommon,rare","max_value":"2,1,1"},
          {"rank":"3","rank_exp":"320","slots":"4","missions_rarity":"common,uncommon,rare","max_value":"1,2,1"},
          {"rank":"4","rank_exp":"600","slots":"5","missions_rarity":"uncommon,rare,epic","max_value":"2,2,1"},
          {"rank":"5","rank_exp":"1000","slots":"5","missions_rarity":"uncommon,rare,epic,legendary","max_value":"1,2,1,1"}
        ]
        """;

    /// <summary>
    /// Each element is a finished JSON object. Times are in seconds, from 600 (ten minutes) to
    /// 43200 (twelve hours), and a slot id that occurs twice, as in "any,any", stands for two
    /// slots.
    /// </summary>
    private static readonly string[] Missions =
    [
        Mission(1, "common", "any", 600, 10, "gold", 120), Mission(2, "common", "any,any", 1200, 15, "gold", 220),
        Mission(3, "common", "thief", 1200, 15, "gold", 260), Mission(4, "common", "any,beast", 1800, 20, "gold", 320),
        Mission(5, "uncommon", "warrior,any", 3600, 30, "gold", 520), Mission(6, "uncommon", "mage,any", 3600, 30, "gems", 5),
        Mission(7, "uncommon", "shooter,plant", 5400, 40, "gold", 700), Mission(8, "rare", "rare,any,any", 10800, 70, "gems", 12),
        Mission(9, "rare", "seasoned,warrior,any", 14400, 80, "gold", 1500),
        Mission(10, "epic", "fine,mage,any", 21600, 130, "gems", 25), Mission(11, "epic", "epic,shooter,any", 28800, 150, "gold", 3000),
        Mission(12, "legendary", "epic,fine,seasoned,any", 43200, 260, "gems", 60),
    ];

    /// <summary>Has them read as if they had been downloaded.</summary>
    public static void Load()
    {
        Store("GuildRanks", GuildRanks);
        Store("GuildConstants", GuildConstantValues);
        // The joined objects need the brackets to become one array, the shape that the other
        // constants already have.
        Store("SingleMissions", $"[{string.Join(',', Missions)}]");
        Store("MissionSlots", MissionSlots);
        Store("MissionRank", MissionRanks);
        // Comes after the last file is written and before the first helper reads.
        ConfigsStorageManager.UpdateXmlFilesInStorageList();
        // GuildTown requires this helper for each price and member limit, so it must be registered
        // before a guild is founded or joined.
        Locator.Register<IGuildRanksDataHelper>(new GuildRanksDataHelper(read_xml: true));
        Locator.Register<IGuildConstants>(new GuildConstants(read_xml: true));
        _ = new MissionSlotDataHelper(read_xml: true);
        _ = new MissionRankDataHelper(read_xml: true);
        _ = new MissionDataHelper(read_xml: true);
    }

    /// <summary>
    /// With two dollar signs only doubled braces are holes, so the single ones stay JSON. Arguments
    /// are inserted without escaping and must not contain quotes.
    /// </summary>
    private static string Mission(int id, string rarity, string slots, int seconds, int exp, string reward, int count) =>
        $$"""{"id":"{{id}}","rarity":"{{rarity}}","mission_slots":"{{slots}}","time":"{{seconds}}","mission_exp":"{{exp}}","reward_type":"resource","reward_id":"{{reward}}","reward_qty":"{{count}}","unlock_type":"","unlock_value":""}""";

    /// <summary>
    /// Replaces the whole table. A file that does not exist yet is no obstacle, as File.Delete then
    /// does nothing.
    /// </summary>
    private static void Store(string table, string rows)
    {
        var path = ConfigsStorageManager.GetConfigFullPath(table);
        File.Delete(path); // else it would be written through to whatever shares it
        // Disposing the stream on return flushes the last compressed block and closes the file, so
        // a table is complete before Load goes on.
        using var file = new GZipStream(File.Create(path), CompressionLevel.Fastest);
        file.Write(Encoding.UTF8.GetBytes(rows));
    }
}
