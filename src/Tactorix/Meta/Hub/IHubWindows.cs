namespace Tactorix.Meta.Hub;

// Interfaces of the hub's windows for the rest of the game.

public interface IMainWindow
{
    void ShowGameModeWindow(Action? showAction);

    /// <summary>Called before a match covers the hub.</summary>
    void PrepareForFight();
}

public interface ISupportWindow
{
    void ShowWindow(Action? onAnimation = null, Action? onClose = null);

    /// <summary>For players whose account is locked.</summary>
    void ShowCheaterWindow(Action? onAnimation = null, Action? onClose = null);
}
