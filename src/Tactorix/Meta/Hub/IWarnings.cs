namespace Tactorix.Meta.Hub;

/// <summary>What the player is asked before he does it.</summary>
public enum WarningState
{
    LeaveMatch = 0,
    LeavePveMatch = 1,
    ExitGame = 2,
}

/// <summary>Asks before something that can't be undone.</summary>
public interface IWarnings
{
    bool IsShown { get; }

    void ShowWarningWindow(WarningState state, Action onAgree);
}
