/*
 * Computes the fight of a seating and gives its result in IsWon. The constructor builds Field with
 * this object as its source of data and time, which lets a view subscribe before Start hands both
 * armies to the calculator. From then on the simulation queues its steps through
 * ExecuteOnNextFrame, and each call of Advance runs what has been queued.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.View;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>
/// The fight of a seating, by the rules of a match without hosts. Its time passes only in <see cref="Advance"/>, and its pace
/// doesn't change its outcome.
/// </summary>
public sealed class SeatingFight : IFieldDataProvider, ITimeProvider, IMightBoostHandler, ISynergyControllerFabric
{
    private const int LongestFight = 45;

    private readonly SeedRandomProvider _random = new();
    private readonly BattlefieldVisualForLauncher _visual;
    private readonly SeatingPlan _plan;
    private Action<float>? _nextFrame;

    public SeatingFight(SeatingPlan plan)
    {
        _plan = plan;
        _random.UpdateRandomSeed(plan.Level.Seed);
        _visual = new(this);
        // Made last, because it is given this object and may ask for the random numbers and the
        // visual at once.
        Field = new(this, this, new DefaultTimeline(), FightVisualType.NoVisual);
    }

    public FieldController Field { get; }

    /// <summary>Null until the fight is over. A draw is not won.</summary>
    public bool? IsWon { get; private set; }

    public BattleTimers BattleTimers { get; } = new();

    public void Start()
    {
        var armies = new FightDataProviderForLauncher(
            Army(_plan.Seated, promote: 1), Army(_plan.Level.Enemies, _plan.Level.EnemyPromote),
            isPve: false, 1, new BattleTimer(BattleTimers));
        // The player's friends are the first army and fight as Left. Until the calculator reports,
        // IsWon stays null, and that keeps the board advancing.
        BattleResultCalculator.Fight(Field, armies, LongestFight).Done(result => IsWon = result.WinningSide == ArmySide.Left);
    }

    public void Advance(float seconds)
    {
        var frame = _nextFrame;
        // Emptied before the steps run, since a step may queue the next one. Clearing it
        // afterwards would lose that request and stop the fight.
        _nextFrame = null;
        frame?.Invoke(seconds);
    }

    ITimeProvider IFieldDataProvider.GetTimeProvider() => this;

    /// <summary>
    /// Eight columns by four rows, the same grid that SeatingBoard.PointOf lays on the cloth; the
    /// two must change together.
    /// </summary>
    FieldSize IFieldDataProvider.GetSize() => new(8, 4);

    IRandomProvider IFieldDataProvider.GetRandom() => _random;

    IBattlefieldVisual IFieldDataProvider.GetVisual() => _visual;

    IMightBoostHandler IFieldDataProvider.GetBoostHandler() => this;

    float IMightBoostHandler.GetBoost(int mightMax, int mightMin) => 0;

    ISynergyController ISynergyControllerFabric.CreateSynergyController(IFieldController fieldController) =>
        new BoardOnlySynergyController(fieldController, turnController: null, useWarlordSynergy: false);

    ITimer ITimeProvider.CreateTimer(TimerType type, string name) => new BattleTimer(BattleTimers);

    ITimer ITimeProvider.CreateBattlePhaseTimer() => new BattleTimer(BattleTimers);

    ITimer ITimeProvider.CreatePreparePhaseTimer() => new BattleTimer(BattleTimers);

    /// <summary>
    /// Adds to the queue, so several requests within one frame all run, in the order in which they
    /// came.
    /// </summary>
    void ITimeProvider.ExecuteOnNextFrame(Action<float> action) => _nextFrame += action;

    /// <summary>
    /// The guest's cell becomes the starting position, and one promote value holds for the whole
    /// army.
    /// </summary>
    private static List<FightMonsterData> Army(IEnumerable<Guest> guests, int promote) =>
        [.. guests.Select(guest =>
            new FightMonsterData { id = guest.Id, grade = guest.Grade, promote = promote, pos = new(guest.X, guest.Y) })];
}
