/*
 * Runs a FieldController with time under the caller's control, serving as its data source, its
 * clock and, unless another is given, its synergy factory. Monsters go in through Add, Start
 * begins the battle, and Run then plays it frame by frame. The next frame is requested through
 * ExecuteOnNextFrame, which keeps the callback until Run calls it. Result stays null until the
 * battle's completion callback sets it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Tests.Battle;

/// <summary>A fight that goes on only when the test lets time pass.</summary>
internal sealed class SteppedFight : IFieldDataProvider, IFightDataProvider, ISynergyControllerFabric, ITimeProvider
{
    private readonly SeedRandomProvider _random = new();
    private readonly IBattlefieldVisual _visual;
    private readonly Dictionary<BattlePosition, IHandMonster> _left = [];
    private readonly Dictionary<BattlePosition, IHandMonster> _right = [];
    private Action<float>? _nextFrame;

    public SteppedFight(
        int seed = 7,
        ISynergyControllerFabric? synergies = null,
        IBattlefieldVisual? visual = null,
        FightVisualType type = FightVisualType.NoVisual)
    {
        // Seed and visual are set before Field is built, because Field receives this object and
        // can ask it for both.
        _random.UpdateRandomSeed(seed);
        _visual = visual ?? new BattlefieldVisualForLauncher(this);
        Field = new(this, synergies ?? this, new DefaultTimeline(), type);
    }

    public FieldController Field { get; }

    public IBattleResult? Result { get; private set; }

    public BattleTimers BattleTimers { get; } = new();

    public float TimeLimit { get; set; } = 1000;

    /// <summary>
    /// The ! hides a null: a cell without a unit gives null here, whereas Monster throws for a cell
    /// where none was added.
    /// </summary>
    public IFieldUnit this[int x, int y] => Field.GetUnitAtPosition(new(x, y))!;

    /// <summary>
    /// Columns below 4 belong to the left army, the rest to the right. Adding to a taken cell
    /// replaces the monster there.
    /// </summary>
    public void Add(int monsterId, int x, int y) =>
        (x < 4 ? _left : _right)[new(x, y)] = new HandMonster(MonsterDataUtils.CreateMonster(monsterId, 1, 1, false), $"m_{x}_{y}");

    public void Add(IEnumerable<FightMonsterData> army)
    {
        foreach (var monster in army)
            Add(monster.id, monster.position.x, monster.position.y);
    }

    public IHandMonster Monster(int x, int y) => (x < 4 ? _left : _right)[new(x, y)];

    public void Start() => Field.StartBattle(this).Done(result => Result = result);

    public void Run(float seconds, float frameTime = 0.1f)
    {
        // Rounding keeps float error from costing a frame: 0.5 / 0.1 gives 5 frames.
        for (var frames = MathF.Round(seconds / frameTime); frames > 0; frames--)
        {
            var frame = _nextFrame;
            // The slot is emptied before the call, since the callback may ask for another frame;
            // clearing it afterwards would lose that request and stall the fight.
            _nextFrame = null;
            frame?.Invoke(frameTime);
        }
    }

    ITimeProvider IFieldDataProvider.GetTimeProvider() => this;

    IRandomProvider IFieldDataProvider.GetRandom() => _random;

    IBattlefieldVisual IFieldDataProvider.GetVisual() => _visual;

    IReadOnlyDictionary<BattlePosition, IHandMonster> IFightDataProvider.GetUnitsBySide(ArmySide side) =>
        side == ArmySide.Left ? _left : _right;

    ITimer IFightDataProvider.GetBattleTimer()
    {
        var timer = new BattleTimer(BattleTimers);
        // TimeLimit is read when the timer is made, so a later change doesn't reach it.
        timer.SetTime(TimeLimit);
        timer.StartTimer();
        return timer;
    }

    ISynergyController ISynergyControllerFabric.CreateSynergyController(IFieldController fieldController) =>
        new NoSynergyController(fieldController);

    ITimer ITimeProvider.CreateTimer(TimerType type, string name) => new BattleTimer(BattleTimers);

    ITimer ITimeProvider.CreateBattlePhaseTimer() => new BattleTimer(BattleTimers);

    ITimer ITimeProvider.CreatePreparePhaseTimer() => new BattleTimer(BattleTimers);

    void ITimeProvider.ExecuteOnNextFrame(Action<float> action) => _nextFrame = action;
}
