namespace Tactorix.Meta.Hub;

/// <summary>The action that the player is asked to confirm.</summary>
public enum WarningState
{
    LeaveMatch = 0,
    LeavePveMatch = 1,
    ExitGame = 2,
}

/// <summary>Asks for confirmation before something that can't be undone.</summary>
public interface IWarnings
{
    bool IsShown { get; }

    void ShowWarningWindow(WarningState state, Action onAgree);
}
