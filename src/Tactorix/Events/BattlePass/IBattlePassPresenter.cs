using Tactorix.Events.BattlePass.Tab;

namespace Tactorix.Events.BattlePass;

/// <summary>Drives the battle pass's tab of the quest window.</summary>
public interface IBattlePassPresenter
{
    void InitBattlePassView(BattlePassView view);

    void OnClose();

    /// <summary>Lets the track's locks spring off, once the player has seen what the premium track paid at once.</summary>
    void OnPremiumBought();

    /// <summary>While it is false, the quest window neither closes nor changes its tab.</summary>
    bool CanBeClosed { get; }

    void ScrollToEndOnNextShow();
}
