namespace Tactorix.Events.BattlePass;

/// <summary>Drives the battle pass's tab of the quest window.</summary>
public interface IBattlePassPresenter
{
    /// <summary>While it is false, the quest window neither closes nor changes its tab.</summary>
    bool CanBeClosed { get; }

    /// <param name="view">The item of the quest window that holds the battle pass's view.</param>
    void InitBattlePassView(SceneItem view);

    void OnClose();

    void ScrollToEndOnNextShow();
}
