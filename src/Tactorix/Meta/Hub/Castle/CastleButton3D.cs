/*
 * Ties one building to its feature: it hides the building if the feature has no entry, remembers
 * whether it is locked, keeps its title above it on the screen and opens the feature on a click.
 * InitCastleItemOnMap has to run first, as it fetches the entry that the title and the lock depend
 * on. CastleBuildingsController3D drives the refreshes, and CastleBehaviour3D finds the building
 * by its collider and passes on the click.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>A building of the castle that leads to a feature.</summary>
public sealed class CastleButton3D : SceneNodeExt
{
    private const int FlyTextDepth = 15;

    // From the blueprint.
    private FeatureType featureType;
    private Transform titleRoot = null!;
    private Transform? titlePosition;
    private MainWindowCastleElement _mainWindowCastleElement = null!;
    private Entrance _squash = null!;

    private FeatureUnlockData? _curData;

    public BoxCollider collideElement { get; set; } = null!;
    /// <summary>
    /// Holds the result of the last UpdateCurrentLockState; clicks go by it and don't ask
    /// HubFeatures again.
    /// </summary>
    public bool isLocked { get; private set; }

    /// <summary>False for a feature that the table doesn't list: its building is hidden.</summary>
    public bool InitCastleItemOnMap()
    {
        _curData = FeatureDataHelper.GetCastle(featureType);
        Owner.SetActive(_curData != null);
        titleRoot.Owner.SetActive(_curData != null);
        if (_curData != null)
            UpdateCurrentLockState();
        return _curData != null;
    }

    public void UpdateCurrentLockState()
    {
        isLocked = !HubFeatures.IsOpen(featureType);
        // The plate shows either the name or the lock's text, so it has to follow each change of
        // the lock.
        UpdateCurrentLocalize();
    }

    public void UpdateCurrentLocalize()
    {
        if (_curData != null)
            _mainWindowCastleElement.Init(featureType);
    }

    public void SetTitlePosition(Camera camera)
    {
        if (Initializer.UiCamera.Live() is not { } uiCamera)
            return;
        var anchor = titlePosition.Live() ?? collideElement.Transform;
        // The way leads from the castle's world through the viewport, which both cameras share,
        // into the interface's world. The title keeps its own Z, so its depth there doesn't
        // change.
        var place = uiCamera.ViewportToWorld(camera.WorldToViewport(anchor.Position)) with { Z = titleRoot.Position.Z };
        // The limit is a squared distance, so it stands for 0.01 units: a shift of 0.005 is
        // skipped, one of 0.02 is applied. This runs every frame, mostly with nothing to move.
        if (Vector3.DistanceSquared(titleRoot.Position, place) > 0.0001f)
            titleRoot.Position = place;
    }

    public void OnBuildingButtonClick()
    {
        _squash.Play();
        if (isLocked)
        {
            ShowWhatIsMissing();
            return;
        }
        AudioLibrary.TechUiSounds.BuildingClick();
        switch (featureType)
        {
            case FeatureType.shop:
                WindowSwitcher.GoToBank(Constants.bank_window_pages_seq[0]);
                break;
            case FeatureType.forge:
                Locator.Require<IForgeModule>().ShowWindow();
                break;
            case FeatureType.battle_pass:
                OpenBattlePass();
                break;
            case FeatureType.journey:
                Locator.Require<IJourneyModule>().ShowJourney(fromMainWindow: true);
                break;
        }
    }

    private static void OpenBattlePass()
    {
        var passes = Locator.GetService<IBattlePassController>();
        if (passes?.GetCurrentBattlePass() != null)
        {
            WindowSwitcher.GoToBattlePass();
            return;
        }
        // Without the service both lookups give null, which ends in the text for no battle pass;
        // the cooldown text needs a next pass.
        var text = Localization.Localize(
            passes?.GetNextBattlePass() != null ? "#main_window_battle_pass_cooldown" : "#main_window_no_battle_pass");
        FlyText.MakeFlyingText(MainWindow.instance, text, customDepthModifier: FlyTextDepth);
    }

    /// <summary>Only forge and jetty have a window for that; the others' titles say it.</summary>
    private void ShowWhatIsMissing()
    {
        // isLocked is first set once an entry has been found, so _curData is there when a locked
        // building gets here.
        if (_curData!.HasComingSoonLock || !HubFeatures.IsPresent(featureType)
            || !FeaturesUnlockUtils.FeatureIsUnlockedWithBuildingsWindow(featureType))
            return;
        UnlockBuildingsWindow.instance.Init(featureType);
        WindowManager.ShowWindow(UnlockBuildingsWindow.NAME, hide_other_windows: false, showFade: false);
    }
}
