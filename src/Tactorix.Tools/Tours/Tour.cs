using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Tools.Tours;

/// <summary>
/// Leads through one feature's screens in the real game, with all texts that they can show. <c>./preview screens</c> draws its stops, and
/// the tests proofread them in every language. Tours are found without a registration; each gets a game and a player of its own.
/// </summary>
internal abstract class Tour
{
    private Action<TourStop> _arrive = null!;

    public static IReadOnlyList<Type> All { get; } =
        [.. typeof(Tour).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(Tour)))
            .OrderBy(type => type.Name, StringComparer.Ordinal)];

    /// <summary>Whether the player begins after the first lessons.</summary>
    public virtual bool IsTester => true;

    /// <summary>Has been started.</summary>
    protected ServedGame Game { get; private set; } = null!;

    public static string NameOf(Type tour) => tour.Name[..^nameof(Tour).Length];

    /// <param name="arrive">Called at each stop.</param>
    public void Walk(ServedGame game, Action<TourStop> arrive)
    {
        Game = game;
        _arrive = arrive;
        game.Start();
        Walk();
    }

    protected abstract void Walk();

    protected static IEnumerable<string> Keys(string beginning) =>
        Localization.instance.GetAllLocalizationKeys().Where(key => key.StartsWith(beginning, StringComparison.Ordinal));

    /// <summary>A stop with a picture, "Window-state.png". Let the screen come to rest first.</summary>
    /// <param name="window">By default the top one.</param>
    protected void Look(string state = "", string? window = null) =>
        _arrive(new(
            $"{window ?? ServedGame.TopWindow.Live()?.Name ?? NameOf(GetType())}{(state.Length > 0 ? "-" : "")}{state.Replace(' ', '-')}",
            HasPicture: true));

    /// <summary>A stop for the proofreader alone, such as one of sixty names on the same card.</summary>
    protected void Read(string place) => _arrive(new(place, HasPicture: false));

    /// <summary>Opens a window, looks at it, and hides it.</summary>
    protected void Visit(Action open, string state = "")
    {
        open();
        Game.Rest();
        Look(state);
        WindowManager.HideWindow(ServedGame.TopWindow!.Name);
        Game.Rest();
    }

    /// <summary>Opens and reads every tooltip source below the node.</summary>
    protected void ReadHints(string place, SceneNode screen)
    {
        Read(place);
        var sources = new List<HintSource>();
        screen.Owner.GetAllInChildren(sources, inactive: false);
        foreach (var source in sources)
        {
            source.TryShowHint();
            Game.Step(0.25f); // it pops up
            Read($"{place}, tooltip of {source.Owner.Name}");
            source.TryHideHint();
        }
    }

    /// <summary>Reads the fixed words that a screen shows only now and then, such as "went home".</summary>
    protected void ReadHidden(string place, SceneNode screen)
    {
        var (labels, hidden) = (new List<QuilletLocalize>(), new List<SceneItem>());
        screen.Owner.GetAllInChildren(labels, inactive: true);
        foreach (var label in labels)
        {
            for (var item = label.Transform; !label.Owner.ActiveInHierarchy; item = item.Parent!)
            {
                if (!item.Owner.ActiveSelf)
                    hidden.Add(item.Owner);
                item.Owner.SetActive(true);
            }
        }
        Read($"{place}, what is hidden at first");
        hidden.ForEach(item => item.SetActive(false));
    }
}

internal readonly record struct TourStop(string Name, bool HasPicture);
