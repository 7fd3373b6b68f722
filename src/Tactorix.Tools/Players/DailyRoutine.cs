using Tactorix.Journey;
using Tactorix.Player.Leagues;

namespace Tactorix.Tools.Players;

/// <summary>
/// What a player, who usually never pays, does with one feature on each visit, through its real modules: <c>./tactorix player
/// --days</c> plays these. A routine does nothing while its feature is locked. Routines are found without a registration, and last
/// for the player's whole life.
/// </summary>
internal abstract class DailyRoutine
{
    private readonly List<string> _deeds = [];

    /// <summary>When in the visit.</summary>
    public abstract TimeOfVisit When { get; }

    /// <summary>Whether the player buys for money in the test store, too.</summary>
    public bool PaysMoney { get; set; }

    protected ServedGame Game { get; private set; } = null!;

    /// <summary>1 on the first.</summary>
    protected int Day { get; private set; }

    protected Random Chance { get; private set; } = null!;

    /// <summary>The player has opened all features: from now on each day has something of each.</summary>
    public static bool AllIsOpen =>
        Locator.Require<IJourneyModule>().BeatenCount >= 10 && LeagueModule.instance.MaxReachedLeagueEver >= 5;

    public static List<DailyRoutine> MakeAll() =>
    [
        .. typeof(DailyRoutine).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(DailyRoutine)))
            .Select(type => (DailyRoutine)Activator.CreateInstance(type)!)
            .OrderBy(routine => routine.When).ThenBy(routine => routine.GetType().Name, StringComparer.Ordinal),
    ];

    /// <summary>Returns what was done, for the day's line.</summary>
    public IEnumerable<string> Live(ServedGame game, int day, Random chance)
    {
        Game = game;
        Day = day;
        Chance = chance;
        _deeds.Clear();
        Live();
        game.CheckAgreement();
        return _deeds.CountBy(deed => deed).Select(deed => deed.Value > 1 ? $"{deed.Value} x {deed.Key}" : deed.Key);
    }

    /// <summary>The player's progress in this feature, for the day's line, such as "league 3". Empty for none.</summary>
    public virtual string Standing() => "";

    protected abstract void Live();

    /// <summary>Call it after each action: it fails unless client and server agree.</summary>
    /// <param name="deed">A word or two for the day's line.</param>
    protected void Did(string deed)
    {
        Game.CheckAgreement();
        _deeds.Add(deed);
    }
}

/// <summary>The parts of a visit, in their order.</summary>
internal enum TimeOfVisit
{
    /// <summary>What has come since the last visit.</summary>
    Gifts,

    /// <summary>Summoning, promoting, dressing.</summary>
    Preparing,

    Playing,

    /// <summary>What the playing has earned.</summary>
    Collecting,
}
