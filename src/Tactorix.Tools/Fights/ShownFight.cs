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
using Tactorix.Match.Modes;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport.Records;
using Tactorix.Player;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tools.Fights;

/// <summary>
/// One fight on the real board, without a match around it: for previews, benchmarks and tests. The engine runs with a frame
/// host, the tables have been read, and the services are registered.
/// </summary>
public sealed class ShownFight
    : IFieldDataProvider, IFightDataProvider, IMightBoostHandler,
    ITurnController, ITurnPhase, IParticipantsContainer, IBattleShopController,
        IArmyHealth
{
    private readonly ConfigModeDataProvider _mode = new();
    private readonly SeedRandomProvider _random = new();
    private readonly LocalTimeProvider _time;
    private readonly ServerParticipantController _left, _right;
    private readonly ITimer _timer;

    /// <param name="left">With its hand, if it has one: see <see cref="Player"/>.</param>
    public ShownFight(SocketsPlayerData left, SocketsPlayerData right, int seed)
    {
        _mode.Init(ModeType.Classic, ignoreLockIfNeeded: true);
        _time = new(_mode);
        _timer = _time.CreateTimer(TimerType.Battle, "");
        _random.UpdateRandomSeed(seed);
        (_left, _right) = (Enter(left), Enter(right));
        Locator.Register<IArmyHealth>(this);
        Field = new(
            this, new SynergyControllerFabric(this, _mode), new DefaultTimeline(new ConfigTimescaleProvider()), FightVisualType.WithVisual);
    }

    public event Action OnUpdated { add { } remove { } }

    public event Action<ITurnPhase>? OnPhaseStarted;

    public FieldController Field { get; }

    /// <summary>Null until the arena is loaded.</summary>
    public BattlefieldVisual? Board { get; private set; }

    public IBattleResult? Result { get; private set; }

    public PhaseType PhaseType { get; private set; } = PhaseType.Prepare;

    IModeDataProvider ITurnController.ModeDataProvider => _mode;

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
                Board.Init(Field, this, this, _mode, this);
                Board.SetViewParticipant(_left);
                shown.Resolve();
            });
        });
        return shown;
    }

    /// <summary>Resolves when it is decided. After that they can fight again.</summary>
    public IPromise<IBattleResult> Fight()
    {
        if (PhaseType == PhaseType.Battle)
        {
            PhaseType = PhaseType.Prepare;
            Board!.SetViewParticipant(_left);
        }
        PhaseType = PhaseType.Battle;
        OnPhaseStarted?.Invoke(this);
        Board!.OnBattleStarted();
        _timer.SetTime(_mode.BattlePhaseDurationInSeconds());
        _timer.StartTimer();
        return Field.StartBattle(this).Done(result => Result = result);
    }

    ITimeProvider IFieldDataProvider.GetTimeProvider() => _time;

    FieldSize IFieldDataProvider.GetSize() => new(8, 4);

    IRandomProvider IFieldDataProvider.GetRandom() => _random;

    IBattlefieldVisual? IFieldDataProvider.GetVisual() => Board;

    IMightBoostHandler IFieldDataProvider.GetBoostHandler() => this;

    float IMightBoostHandler.GetBoost(int mightMax, int mightMin) => 0;

    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side == ArmySide.Left
        ? _left.GetParticipant().GetArmy()
        : _right.GetParticipant().GetArmy().ToDictionary(unit => BattlePosition.GetMirrorPosition(unit.Key, 4), unit => unit.Value);

    ITimer IFightDataProvider.GetBattleTimer() => _timer;

    /// <summary>Of the left army.</summary>
    int IArmyHealth.GetMedianHealth()
    {
        var healths = _left.GetParticipant().GetArmy().Values.Select(monster => monster.GetBaseStatValue(StatType.Health)).Order().ToList();
        return healths.Count == 0 ? 0 : (int)healths[healths.Count / 2];
    }

    public ITurnPhase GetCurrentPhase() => this;

    public IParticipantController GetPlayerController() => _left;

    public IParticipantController GetOpponentController() => _right;

    public IParticipantController GetCurrentOpponent() => _right;

    public IReadOnlyList<IParticipantController> GetParticipantControllers() => [_left, _right];

    IRound? ITurnController.GetCurrentRound() => null;

    ITimer? ITurnPhase.GetTimer() => null;

    string ITurnPhase.GetName() => "#battle_phase_name";

    IPlayerParticipantController? IParticipantsContainer.GetLocalParticipantController() => null;

    int IParticipantsContainer.GetLocalParticipantMatchPlace(bool isSurrender) => 1;

    int IBattleShopController.GetRefreshCost() => 0;

    IReadOnlyList<IShopMonster?> IBattleShopController.GetAvailableMonsters(IParticipantController participant) => [];

    bool IBattleShopController.IsShopLocked(IParticipantController participant) => true;

    void IBattleShopController.Refresh(IParticipantController participant) => throw NoMatch();

    void IBattleShopController.BuyMonster(IShopMonster monster, int place, IParticipantController participant, bool mergeOnlyInHand) =>
        throw NoMatch();

    void IBattleShopController.SetShopLocked(IParticipantController participant, bool isLocked) => throw NoMatch();

    IBattleInfo ITurnController.GetBattleInfo() => throw NoMatch();

    IPromise ITurnController.OnMatchComplete() => throw NoMatch();

    void ITurnController.MoveToNextPhase() => throw NoMatch();

    void ITurnController.EndMatch(bool isSurrender, bool isError, bool releaseQuests) => throw NoMatch();

    IPromise ITurnPhase.StartPhase(IRound? round, bool isReconnect) => throw NoMatch();

    void ITurnPhase.SkipPhase() => throw NoMatch();

    private static NotSupportedException NoMatch() => new("There is only this fight");

    private ServerParticipantController Enter(SocketsPlayerData record)
    {
        var player = new ServerParticipant(record.profile_id, _mode, isLocal: false);
        player.UpdateParticipant(record);
        return new(player, _mode);
    }
}
