/*
 * Takes the hub through two stages of a player: the profile's "newbie_step" is first 0 and then 5,
 * with league 14 reached. Walk runs straight down, and what it changes in the game stays changed,
 * so each look depends on the steps before it. OpenModes and Announce both show a window, wait for
 * it and look at it under the given state name. Announce then goes back, while OpenModes leaves
 * its window open for the caller to click in and close.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub.Castle;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Tours;

/// <summary>The hub of a newcomer and of a veteran, the choice of a mode, and what is announced on the way.</summary>
internal sealed class HubTour : Tour
{
    protected override void Walk()
    {
        Game.EditProfile(profile => profile.Bit("TutorialBit", "")["newbie_step"] = 0);
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        Look("new");
        OpenModes("locked");
        Game.Click(GameModeWindow.instance.GetElementByType(ModeType.Ranked)!);
        Game.Rest(0.5f);
        Look("why");
        Game.Back();
        // Uses the same window and feature as the "forge" look further down; that one comes after
        // UnlockForge, so this call has to stay before it.
        Announce(window => window.Init(FeatureType.forge), "forge-locked");
        Announce(window => window.Init(FeatureType.journey), "journey");
        Announce(window => window.Init(UnlockBuildingsWindow.Rating, Constants.GetUnlockedModeRewards(ModeType.Ranked)), "ranked");
        Announce(window => window.Init(UnlockBuildingsWindow.Rush, Constants.GetUnlockedModeRewards(ModeType.Rush)), "rush");
        Game.EditProfile(profile => profile.Bit("TutorialBit", "")["newbie_step"] = 5);
        Game.ReachLeague(14);
        Game.UntilShown<MainWindow>();
        OpenModes("unlocked");
        Game.Click(GameModeWindow.instance.GetElementByType(ModeType.Ranked)!);
        Game.Rest(2);
        Look();
        Game.Back();
        Game.UnlockForge();
        Game.UntilShown<MainWindow>();
        Announce(window => window.Init(FeatureType.forge), "forge");
        Game.MeetAllFriends();
        Game.Rest(1.5f);
        Look("arriving");
        // The look "arriving" is taken 1.5 after the friends are met, and this long rest separates
        // it from the unnamed look.
        Game.Rest(14, frame: 0.25f);
        Look();
        DressForAnEvent();
    }

    private void DressForAnEvent()
    {
        // Fetched before the clone is made, because the clone goes under the same parent and the
        // usual castle is then switched off. It isn't switched on again here, so this step belongs
        // at the end of Walk.
        var usual = MainWindow.instance.Castle3D;
        Blueprint.Clone(Resources.Load<Castles3DProvider>("Presets/Castles3DProvider")!.castle3DEvent, usual.Transform.Parent);
        usual.Owner.SetActive(false);
        Game.Rest(6, frame: 0.25f);
        Look("event");
    }

    private void OpenModes(string state)
    {
        Game.Click("Interface/BottomRight/Mode");
        Game.UntilShown<GameModeWindow>();
        Game.Rest(2.5f);
        Look(state);
    }

    private void Announce(Action<UnlockBuildingsWindow> init, string state)
    {
        Game.Rest();
        init(UnlockBuildingsWindow.instance);
        WindowManager.ShowWindow(UnlockBuildingsWindow.NAME, hide_other_windows: false, showFade: false);
        Game.UntilShown<UnlockBuildingsWindow>();
        Game.Rest();
        Look(state);
        Game.Back();
        Game.Rest();
    }
}
