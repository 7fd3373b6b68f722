/*
 * Brings state that lives as long as the process back to a known start, by one call after another
 * in Make. Nothing is caught on the way, so an exception in one reset leaves those after it
 * undone.
 */
using Tactorix.Analytics;
using Tactorix.Assets;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Units.Overlays;
using Tactorix.Config;
using Tactorix.Meta.Guilds;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Startup;
using Tactorix.Startup.Accounts;
using Tactorix.Startup.Portals;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Harness;

/// <summary>
/// Resets the statics between tests, which share one process. Readers are cleared by reflection, features by a restart, the rest here.
/// </summary>
internal static class FreshServices
{
    /// <summary>
    /// Belongs before a test's own preparations, as whatever these had put into the statics would
    /// be reset with the rest.
    /// </summary>
    public static void Make()
    {
        Locator.Reset(); // first: the last test's fakes know no restart
        GameServices.Reset();
        DateTimeModule.Reset();
        Initializer.Reset();
        MainThreadDispatcher.Forget();
        ReaderStatics.Clear();
        ConfigState.Reset();
        ProfileHandler.Forget();
        LoginHelper.Forget();
        FbScript.Forget();
        KongregateAPI.Forget();
        GuildsModule.Reset();
        SessionsModule.Forget();
        MvlHeaders.instance.Init();
        UserModulesUtils.ResetAll();
        EffectCreator.Reset();
        UiEffectManager.Reset();
        AssetServices.Reset();
        SkillIconController.Reset();
        MonsterActionListener.Reset();
        // The limit to certain buttons and the switch for all of them are separate settings, so
        // both are put back.
        ButtonListener.OnlyButtons = null;
        ButtonListener.SetAllButtonsInteractive(true);
        AndroidBackButtonGlobalListener.Reset();
        RaycastMask.ClearMask();
        PvpTimers.Reset();
        BattleLauncher.Reset();
        // With a fixed seed, the random numbers of a test don't depend on how many the tests
        // before it have drawn.
        EngineRandom.Seed(1);
    }
}
