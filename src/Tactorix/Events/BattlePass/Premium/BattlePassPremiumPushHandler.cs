/*
 * Decides whether the premium window may be pushed to the player and counts the pushes in memory,
 * so callers need to ask CanPushPremium before PushPremiumWindow.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub;

namespace Tactorix.Events.BattlePass.Premium;

/// <inheritdoc/>
public sealed class BattlePassPremiumPushHandler(IBattlePassController battlePassController) : IBattlePassPremiumPushHandler
{
    private int _sessionPushCount;

    private static IBattlePassPremiumConstants Limits =>
        Locator.GetService<IBattlePassPremiumConstants>() ?? throw new InvalidOperationException("The constants have not been read");

    /// <summary>
    /// A missing popup provider doesn't block, only an explicit false does. With a limit of 2,
    /// counts 0 and 1 pass and 2 is refused.
    /// </summary>
    public bool CanPushPremium() =>
        battlePassController.GetCurrentBattlePass() is { IsPremium: false } pass
        && Locator.GetService<IShowPopupsProvider>()?.CanShowPopups != false
        && !pass.BattlePassExpired()
        && Limits.BattlePassPushWindowUnlock
        && _sessionPushCount < Limits.BattlePassMaxWindowPushPerSession;

    public void PushPremiumWindow()
    {
        // Going over the limit is logged but doesn't stop the window.
        if (++_sessionPushCount > Limits.BattlePassMaxWindowPushPerSession)
            Log.Error("BattlePassPremiumPushHandler: battlepass max window push per session limit exceeded! Probably, it wasn't checked somewhere before pushing.");
        Locator.GetService<IBattlePassController>()?.GetPremiumController()?.ShowPushWindow(null, null);
    }
}
