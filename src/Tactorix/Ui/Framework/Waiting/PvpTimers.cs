namespace Tactorix.Ui.Framework.Waiting;

/// <summary>Redraws countdowns once a second. It rests while there are none.</summary>
public static class PvpTimers
{
    private static readonly List<Action> UpdateDelegateSequence = [];

    private static Routine? _tick;

    public static bool haveSomethingToUpdate => UpdateDelegateSequence.Count > 0;

    /// <summary>The action runs every second until it is removed; added twice it still runs once.</summary>
    public static void AddDelegate(Action action)
    {
        if (UpdateDelegateSequence.Contains(action))
            return;
        UpdateDelegateSequence.Add(action);
        if (_tick is not { Running: true })
            TickLater();
    }

    public static void RemoveDelegate(Action action) => UpdateDelegateSequence.Remove(action);

    internal static void Reset()
    {
        UpdateDelegateSequence.Clear();
        _tick = null;
    }

    private static void TickLater() => _tick = Initializer.WaitForProcedure(1, Tick);

    private static void Tick()
    {
        foreach (var action in UpdateDelegateSequence.ToArray()) // one may add or remove others
            MyUtil.SuppressExceptions(action);
        if (haveSomethingToUpdate)
            TickLater();
    }
}
