/*
 * Gathers the calls of all instances in one static list, so that the order between items shows,
 * until Take empties it.
 */
namespace Enginekit.Tests;

/// <summary>Writes down its callbacks, as "name:callback".</summary>
public class Recorder : SceneNode
{
    public static List<string> Calls { get; } = [];
    /// <summary>
    /// Runs after the call is written down, so a hook that throws or destroys something still
    /// leaves its entry.
    /// </summary>
    public Action<string>? On;

    public static string Take()
    {
        var all = string.Join(" ", Calls);
        Calls.Clear();
        return all;
    }

    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnStarted() => Note("started");
    protected override void OnFrame() => Note("frame");
    protected override void OnLateFrame() => Note("late");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");

    private void Note(string call)
    {
        Calls.Add($"{Name}:{call}");
        On?.Invoke(call);
    }
}
