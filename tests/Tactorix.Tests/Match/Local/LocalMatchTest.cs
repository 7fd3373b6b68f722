/*
 * Builds a local match of three participants from stored configuration, and serves as the monster
 * pool behind its shop. The constructor stores the tables, loads the helpers from them, and then
 * creates Shop, Data and Server, which share the same instances. A test calls Begin to join and to
 * get its units, then acts through Server, Data or Shop. What the shop draws comes from Offers,
 * and what it gives back is collected in Returned.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Match.Local;

/// <summary>
/// Base of the tests of a match that runs on this device, among three. Its computer players do nothing, and its
/// shops draw what a case says.
/// </summary>
public abstract class LocalMatchTest : MatchTest, ILocalMonsterPool
{
    protected const string Third = "ann3";

    /// <summary>
    /// Each table is stored before the helper that reads it is created, and the mode is initialised
    /// before the shop and the match receive it. The pool is this object itself; Offers and
    /// Returned are ready by then, as initialisers run before constructor bodies.
    /// </summary>
    protected LocalMatchTest()
    {
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(new
        {
            id = 1, mode_type = "Classic", participants_count = 3, hand_size = 4, max_desk_slots = 5,
            slot_cost = "0,0,0,0,3,6", refresh_shop_cost = 2, refresh_shop_increase = 1,
            shop_size = 3, warlord_start_hp = 40, battle_phase_duration = 45, battle_gap_duration = 2,
        }));
        Locator.Register<Tactorix.Battle.Data.Modes.IModeDataHelper>(new Tactorix.Battle.Data.Modes.ModeDataHelper(read_xml: true));
        Mode.Init(1);
        Store("InfraConstants", new ConstantsConfigData
        {
            name = ["end_fight_phase_delay", "fight_finding_best_combination_methods"],
            value = ["3", "try_every"],
        });
        _ = new InfraConstants(read_xml: true);
        Store("Synergy", Rows.Of<SynergyConfigData>());
        _ = new SynergyDataHelper(read_xml: true);
        var units = new SimpleOpponentUnitDataProvider();
        Shop = new(Mode, this);
        Data = new(Mode, new DefaultRandomProvider(), Shop, units, units, Me);
        Server = new(
            Mode, Stub.Of<ILocalServerAiDecider>(), Shop, new LocalParticipantsInfoProvider(Info(Me), Info(Foe), Info(Third)), Data,
            LocalMatchTimer.CreateNew(), testMode: false);
    }

    protected LocalServerEmulator Server { get; }

    protected LocalMatchData Data { get; }

    protected LocalShopController Shop { get; }

    /// <summary>The next offers of the shop. When they have run out, it offers mages.</summary>
    protected Queue<List<int>> Offers { get; } = [];

    /// <summary>The monsters that were returned to the pool.</summary>
    protected List<int> Returned { get; } = [];

    protected SocketsPlayerData Mine => Data.thisMatch.players[Me];

    void ILocalMonsterPool.GeneratePool(int currentRound)
    {
    }

    /// <summary>
    /// All participants draw from the one queue, so a row goes to whoever draws next. A queued row
    /// ignores the requested monsters; otherwise they come first and mages fill up to three: a
    /// request for 2 gives 2 1 1.
    /// </summary>
    List<int> ILocalMonsterPool.DrawMonstersFromPool(int round, PveDrawMonstersData data) =>
        Offers.TryDequeue(out var row) ? row : [.. (data.AddMonsters ?? []).Concat([Mage, Mage, Mage]).Take(3)];

    /// <summary>
    /// -1 marks an empty place in a row, which has no copy to give back.
    /// </summary>
    void ILocalMonsterPool.ReturnMonstersToPool(IReadOnlyList<int> monsters) => Returned.AddRange(monsters.Where(id => id != -1));

    void ILocalMonsterPool.TakeMonsters(IReadOnlyList<int> monsters) => throw new NotSupportedException();

    /// <summary>Joins, and gives the player these units.</summary>
    protected void Begin(string board = "", string hand = "", int coins = 10, int slots = 3)
    {
        // Joining creates the match and its players, so the record can only be replaced
        // afterwards. The hand then gets the size that the mode sets, 4.
        Server.JoinLobby("", false, 1);
        var record = Record(Me, board, hand, coins, slots);
        record.hand.slots = Mode.HandSize;
        Data.thisMatch.players[Me] = record;
    }

    protected static LocalParticipantInfo Info(string id) => new(id, id, "", new(CanUseShop: true));
}
