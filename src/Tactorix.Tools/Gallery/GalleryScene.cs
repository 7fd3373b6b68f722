namespace Tactorix.Tools.Gallery;

/// <summary>
/// One kind of control on a small stage. Its steps lead it through its states, and its checks verify the result of the step before:
/// a person clicks through them in a window, the tests play them without one.
/// </summary>
public abstract class GalleryScene
{
    private readonly List<GalleryStep> _steps = [];

    public string Name => GetType().Name;

    public IReadOnlyList<GalleryStep> Steps => _steps;

    /// <summary>Part of the errors that it writes to the log on purpose.</summary>
    public virtual string? LogsError => null;

    protected GalleryStage Stage { get; private set; } = null!;

    /// <summary>The pointer and keyboard of the steps.</summary>
    protected ScriptedInput Hand => Stage.Hand;

    /// <summary>Every scene of the program, by name.</summary>
    public static IReadOnlyList<Type> All { get; } =
        [.. typeof(GalleryScene).Assembly.GetTypes()
            .Where(t => !t.IsAbstract && typeof(GalleryScene).IsAssignableFrom(t))
            .OrderBy(t => t.Name, StringComparer.Ordinal)];

    public void Open(GalleryStage stage)
    {
        Stage = stage;
        Build();
    }

    /// <summary>Sets the stage and lists the steps.</summary>
    protected abstract void Build();

    /// <param name="seconds">How long the step takes to show, after everything its hand does.</param>
    protected void Step(string name, Action act, float seconds = 0.2f) => _steps.Add(new(name, act, null, seconds));

    protected void Check(string name, Func<bool> holds) => _steps.Add(new(name, null, holds, 0));
}

/// <summary>An action or a check.</summary>
public sealed record GalleryStep(string Name, Action? Act, Func<bool>? Holds, float Seconds);
