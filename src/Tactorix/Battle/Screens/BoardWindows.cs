/*
 * Lets the board open, close and query the windows around it without knowing their classes. The
 * state is read from the windows at each call, so nothing here can go out of step with them.
 * ShowUnitInfo reuses a window that is already open, and HideWindowsBeside closes whatever a press
 * did not hit.
 */
using System.Numerics;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens;

/// <inheritdoc cref="IBoardWindows"/>
public sealed class BoardWindows : IBoardWindows
{
    private CachedService<IWarnings> _warnings;

    /// <summary>
    /// False as soon as one of the windows that cover the board is up: session, warning, settings
    /// or reconnect. Shop and unit info do not count, since the board stays usable beside them.
    /// </summary>
    public bool IsBoardInFront => BattlefieldWindow.IsInstantiatedAndShown()
        && !SessionWindow.IsInstantiatedAndShown() && _warnings.Value is not { IsShown: true }
        && !BattleSettingsWindow.IsInstantiatedAndShown() && !IsReconnectInFront;

    /// <summary>Also while it fades out: the press on its button must not reach the board.</summary>
    private static bool IsReconnectInFront => ReconnectWindow.IsInstantiated() && ReconnectWindow.instance.Owner.ActiveSelf;

    public IFieldUnit? ShownUnit => BattleMonsterInfo.IsInstantiatedAndShown() ? BattleMonsterInfo.instance.GetCurrentUnit() : null;

    public void ShowUnitInfo(IFieldUnit unit, bool unitInHand, Action onSellMonster)
    {
        if (Locator.GetService<IBattleController>() is not { } battles || battles.GetCurrentMatch() is not { } match)
            return;
        // The window is opened only if needed. Init then runs in either case, so choosing another
        // unit replaces the content of the open window.
        if (!BattleMonsterInfo.IsInstantiatedAndShown())
            BattleMonsterInfo.TryShowBattleMonsterInfo(match.GetModeDataProvider(), fromShop: false, () => { });
        BattleMonsterInfo.instance.Init(unit, onSellMonster, match.GetTurnController(), battles.GetFieldController()!, unitInHand);
    }

    public void HideUnitInfo()
    {
        if (BattleMonsterInfo.IsInstantiatedAndShown())
            WindowManager.HideWindow(BattleMonsterInfo.NAME);
    }

    public void HideWindowsBeside(Vector2 pointer)
    {
        var (shop, info) = (BattleShopWindow.IsInstantiatedAndShown(), BattleMonsterInfo.IsInstantiatedAndShown());
        if (!shop && !info)
            return;
        var point = WindowManager.instance.windowCamera.ScreenToWorld(new(pointer, 0));
        var isOnInfo = info && BattleMonsterInfo.instance.Collided(point);
        // A press on the unit info keeps both windows open, as the info may lie over the shop. The
        // shop also stays for presses on the battlefield window's own elements, whereas the info
        // closes for those.
        if (shop && !isOnInfo && !BattleShopWindow.instance.Collided(point) && !BattlefieldWindow.instance.SafeCollidedForBehaviour(point))
            BattleShopWindow.HideBattleShopWindow();
        if (info && !isOnInfo)
            HideUnitInfo();
    }
}
