namespace Tactorix.Events.BattlePass;

/// <summary>Sells the premium track: an offer whose page has the layout of the battle pass.</summary>
public interface IBattlePassPremiumController
{
    /// <summary>The offer has ended, and another may have taken its place.</summary>
    event Action? OnBundleChange;

    /// <summary>Opens the offer. Without one nothing happens, and no callback runs.</summary>
    void ShowWindow(Action? onCloseAction, Action? onCompleteShow);

    /// <summary>The same, when the offer opens by itself.</summary>
    void ShowPushWindow(Action? onCloseAction, Action? onCompleteShow);

    bool IsPremiumBundleDiscounted();

    IBattlePassPremiumPushHandler GetPremiumPushHandler();

    /// <summary>Finds the offer that runs now, and waits for its end.</summary>
    void ReinitBundle();

    /// <summary>Whether the player has opened the present offer, or needs none.</summary>
    bool HasSeenOffer();

    void SetSeenOffer(bool seen);
}

/// <summary>Decides when the offer may open by itself.</summary>
public interface IBattlePassPremiumPushHandler
{
    bool CanPushPremium();

    void PushPremiumWindow();
}
