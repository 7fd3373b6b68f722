using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Board;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Records;
using Tactorix.Player;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tools.Fights;

/// <summary>
/// One fight on the real board, without a match around it: for previews, benchmarks and tests. The engine runs with a frame
/// host, the tables have been read, and the services are registered.
/// </summary>
public sealed class ShownFight : IFieldDataProvider, IArmyHealth
{
    private readonly ConfigModeDataProvider _mode = new();
    private readonly SeedRandomProvider _random = new();
    private readonly LocalTimeProvider _time;
    private readonly ITimer _timer;

    /// <param name="left">With its hand, if it has one: see <see cref="Player"/>.</param>
    public ShownFight(SocketsPlayerData left, SocketsPlayerData right, int seed)
    {
        _mode.Init(ModeType.Classic, ignoreLockIfNeeded: true);
        _time = new(_mode);
        _timer = _time.CreateTimer(TimerType.Battle, "");
        _random.UpdateRandomSeed(seed);
        Data = new(_mode, left, right) { PhaseType = PhaseType.Prepare, Timer = _timer };
        Locator.Register<IArmyHealth>(this);
        Field = new(
            this, new SynergyControllerFabric(Data, _mode), new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.WithVisual);
    }

    /// <summary>The two players.</summary>
    public LoneFight Data { get; }

    public FieldController Field { get; }

    /// <summary>Null until the arena is loaded.</summary>
    public BattlefieldVisual? Board { get; private set; }

    public IBattleResult? Result { get; private set; }

    private IParticipantController Left => Data.GetPlayerController();

    /// <summary>What fights need of the game's services, without its server.</summary>
    /// <param name="contentFolder">The compiled content, whose tables have been read.</param>
    public static void RegisterServices(string contentFolder)
    {
        LocalPackages.Offer(contentFolder);
        AssetServices.Register();
        BattleViewServices.Register();
        InstantiateHelper.CreatePool<BattleUnitAnimator>(20, allowGrow: true);
    }

    /// <summary>A player with an army.</summary>
    /// <param name="warlord">The warlord's id.</param>
    public static SocketsPlayerData Player(string warlord, IReadOnlyList<FightMonsterData> army)
    {
        var player = new SocketsPlayerData { profile_id = warlord };
        player.profile.hp = 100;
        player.profile.name_bit = new NameBit { playerName = warlord, currentAvatar = warlord };
        foreach (var monster in army)
        {
            var cell = monster.position.x < 4 ? monster.position : BattlePosition.GetMirrorPosition(monster.position, 4);
            var uid = $"{warlord}_{monster.id}_{monster.grade}_{cell.x * 4 + cell.y}";
            player.collection[uid] = new() { uid = uid, monster_id = monster.id, grade = monster.grade, promote = 1 };
            player.desk.units_position[uid] = cell.x * 4 + cell.y;
        }
        return player;
    }

    /// <summary>Loads scene and arena, and shows the left army; resolves then.</summary>
    public IPromise Show(string arena)
    {
        var shown = new Deferred();
        var fabric = new FieldVisualFabric();
        fabric.LoadBattlefield(arena, async: false).Fail(() => shown.Reject()).Done(() =>
        {
            Scenes.LoadAdditive("BattleScene");
            Initializer.WaitForCondition(() => Locator.HasService<IBattleObjectEssentials>(), () =>
            {
                Board = fabric.GetLoadedArena(Locator.Require<IBattleObjectEssentials>().GetContainerProvider());
                IParticipantController[] players = [Left, Data.GetOpponentController()];
                Board.Init(
                    Field, Data, Stub.Of<IParticipantsContainer>(("GetParticipantControllers", players)), _mode,
                    Stub.Of<IBattleShopController>(("GetAvailableMonsters", Array.Empty<IShopMonster>())));
                Board.SetViewParticipant(Left);
                shown.Resolve();
            });
        });
        return shown;
    }

    /// <summary>Resolves when it is decided. After that they can fight again.</summary>
    public IPromise<IBattleResult> Fight()
    {
        if (Data.PhaseType == PhaseType.Battle)
        {
            Data.PhaseType = PhaseType.Prepare;
            Board!.SetViewParticipant(Left);
        }
        Data.PhaseType = PhaseType.Battle;
        Board!.OnBattleStarted();
        _timer.SetTime(_mode.BattlePhaseDurationInSeconds());
        _timer.StartTimer();
        return Field.StartBattle(Data).Done(result => Result = result);
    }

    ITimeProvider IFieldDataProvider.GetTimeProvider() => _time;

    IRandomProvider IFieldDataProvider.GetRandom() => _random;

    IBattlefieldVisual? IFieldDataProvider.GetVisual() => Board;

    /// <summary>Of the left army.</summary>
    int IArmyHealth.GetMedianHealth()
    {
        var healths = Left.GetParticipant().GetArmy().Values.Select(monster => monster.GetBaseStatValue(StatType.Health)).Order().ToList();
        return healths.Count == 0 ? 0 : (int)healths[healths.Count / 2];
    }
}
