/*
 * Sets up the small world that match tests share: one mode, two rounds and a few constants,
 * written as tables and read back by the game's own helpers. The constructor stores the tables
 * first, then builds and registers the helpers that read them, and last initialises Mode and
 * creates Participants on top of the scripted Side. Tests describe players with Record, feed them
 * through Side, and compare the outcome with Board and Hand, which use the same unit notation as
 * Record takes.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Match;
using Tactorix.Match.Modes;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Match;

/// <summary>
/// Base of the tests of a match against a scripted match side. Units are written "place monster:grade", where the place is the
/// number of a board cell or a place in the hand. Monsters cost 1 coin, the slayer 5.
/// </summary>
public abstract class MatchTest : MonsterTest
{
    /// <summary>
    /// Record takes the first three characters of an id for its unit uids, so ids need at least
    /// three, and these two differ within them.
    /// </summary>
    protected const string Me = "me42";
    protected const string Foe = "foe7";

    protected MatchTest()
    {
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(
            new
            {
                id = 1, mode_type = "Classic", hand_size = 4, max_desk_slots = 5, slot_cost = "0,0,0,0,3,0,6", refresh_shop_cost = 2,
                refresh_shop_increase = 1,
            }));
        Store("Rounds", Rows.Of<RoundConfigData>(
            new { round = 1, common_shop_chance = 100, coins_per_round = 4, coins_per_win = 2 },
            new { round = 2, common_shop_chance = 100, coins_per_round = 5, coins_per_win = 2 }));
        Store("InfraConstants", new ConstantsConfigData
        {
            name = ["fight_finding_best_combination_methods", "ws_delay_before_first_ping"], value = ["try_every", "5"],
        });
        Store(
            "BehaviorPatterns",
            Rows.Of<BehaviourPatternsConfigData>(new { name = "any", distance = 1, lethality = 0, misshp = 0, attacked = 0 }));
        // Created only for what its constructor does; the instance itself is dropped. It has to
        // follow the Store call for its table.
        _ = new BehaviourPatternsDataHelper(read_xml: true);
        Locator.Register<IModeDataHelper>(new ModeDataHelper(read_xml: true));
        Locator.Register<IRoundsDataHelper>(new RoundsDataHelper(read_xml: true));
        _ = new InfraConstants(read_xml: true);
        Locator.Register<IWarlords>(
            Stub.Of<IWarlords>(("GetDefaultWarlord", Stub.Of<IBattleWarlordData>()), ("Warlords", Array.Empty<IBattleWarlordData>())));
        // Needs the mode helper registered above, and picks the row with id 1.
        Mode.Init(1);
        Participants = new(Side, Me, Mode);
    }

    private protected MatchSide Side { get; } = new() { connectionType = ConnectionType.Local };

    protected ConfigModeDataProvider Mode { get; } = new();

    protected ServerParticipantsContainer Participants { get; }

    protected IPlayerParticipantController Player => Participants.GetLocalParticipantController()!;

    /// <summary>A player's whole record. The player's units are numbered from 1, those on the board first.</summary>
    protected static SocketsPlayerData Record(string id, string board = "", string hand = "", int coins = 10, int slots = 3, int hp = 40)
    {
        var player = new SocketsPlayerData
        {
            profile_id = id, is_ready_start_match = true, desk = new() { slots = slots },
            profile = new() { coins = coins, hp = hp, name_bit = new NameBit { playerName = id } },
        };
        Add(board, player.desk.units_position);
        Add(hand, player.hand.units_position);
        return player;

        void Add(string units, Dictionary<string, int> places)
        {
            // Empty entries are dropped, so an empty string gives no units and doubled spaces do
            // no harm.
            foreach (var unit in units.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                // "12@3:2" splits into 12, 3 and 2, which are place, monster and grade. Anything
                // that isn't a number throws here.
                var parts = Array.ConvertAll(unit.Split('@', ':'), int.Parse);
                // The number is the size of the collection plus one, counted across board and
                // hand, so no two units of a player share a uid. For "me42" a first unit "0@3:2"
                // becomes "u_me4_3_2_1".
                var uid = $"u_{id[..3]}_{parts[1]}_{parts[2]}_{player.collection.Count + 1}";
                player.collection.Add(uid, new() { uid = uid, monster_id = parts[1], grade = parts[2], promote = 1 });
                places.Add(uid, parts[0]);
            }
        }
    }

    /// <summary>
    /// The army is keyed by battle position, so keys are turned into cell numbers to match what
    /// Record accepts.
    /// </summary>
    protected static string Board(IParticipant player) =>
        Text(player.GetArmy().Select(entry => (FightUtils.GetPositionId(entry.Key), entry.Value)));

    protected static string Hand(IParticipant player) => Text(player.GetHand().Select(entry => (entry.Key, entry.Value)));

    protected IHandMonster InHand(int place) => Player.GetParticipant().GetHand()[place];

    protected IHandMonster OnBoard(int cell) => Player.GetParticipant().GetArmy()[FightUtils.GetBattlePosition(cell)];

    /// <summary>
    /// Sorting by place makes the text independent of the order in which units were added, so tests
    /// can compare plain strings.
    /// </summary>
    private static string Text(IEnumerable<(int Place, IHandMonster Monster)> units) => string.Join(' ', units
        .OrderBy(unit => unit.Place)
        .Select(unit => string.Create(CultureInfo.InvariantCulture, $"{unit.Place}@{unit.Monster.monsterId}:{unit.Monster.GetGrade()}")));
}
