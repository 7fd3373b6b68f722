namespace Tactorix.Player;

public static class UserModulesUtils
{
    private static readonly HashSet<Action> _resets = [];

    /// <summary>Drops all player modules before a restart. They are created again from the next profile.</summary>
    public static void ResetAll()
    {
        foreach (var reset in _resets.ToList()) // one may need another module
            reset();
    }

    /// <summary>Each <see cref="PlayerModule{TModule}"/> calls it when it is made.</summary>
    internal static void Add(Action reset) => _resets.Add(reset);
}
