using Tactorix.Config.GameConstants;
using Tactorix.Economy.Offers;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Meta.Hub.Home;

// Windows that open automatically, and how the hub hides its elements for them.
public sealed partial class MainWindow
{
    private readonly List<Tween> _elementTweens = [];

    // From the blueprint.
    private List<Panel> _uiElements = [];
    private List<SceneItem> _effectElements = [];
    private float _fadeDuration, _showDuration;

    /// <summary>
    /// Opens the windows that wait, one after another, and then lets new friends arrive. While the player is elsewhere, or on the way
    /// to a match or another window, all that waits for the hub's next focus.
    /// </summary>
    public static void TryShowPopupWindows()
    {
        if (!IsInstantiatedAndFocused() || FadeManager.IsClosing || CloudsManager.IsClosing)
            return;
        var hub = instance;
        if (Locator.GetService<IShowPopupsProvider>() is { CanShowPopups: false } || !Constants.show_popups_unlocked)
        {
            hub.TrySpawnMonstersAndCheckAnimatedButtons();
            return;
        }
        Locator.GetService<IDailyBonusRoot>()?.DailyBonusRefreshController.CheckRefresh();
        WindowQueueHelper.OpenAllWindows(() => hub.SetUiState(false), hub.OnPopupsDone);
    }

    public void TrySpawnMonstersAndCheckAnimatedButtons()
    {
        TrySpawnMonsters();
        _bundleButtonsController?.CheckBundleButtons();
        CheckMiniEventsButton();
        CheckBattlePassPimp();
    }

    /// <summary>Fades the hub's interface out (false) or in.</summary>
    public void SetUiState(bool state)
    {
        _elementTweens.ForEach(tween => tween.Kill());
        _elementTweens.Clear();
        foreach (var panel in _uiElements)
            _elementTweens.Add(panel.FadeTo(state ? 1 : 0, state ? _showDuration : _fadeDuration).SetEase(Ease.OutCubic));
        if (!state)
        {
            SetEffects(false);
            return;
        }
        _elementTweens.Add(Tween.Float(() => 0, ShowEffectsFromHalfway, 1, _showDuration).SetEase(Ease.OutCubic).SetTarget(this));
    }

    private void ShowEffectsFromHalfway(float shown)
    {
        if (shown > 0.5f)
            SetEffects(true);
    }

    private void SetEffects(bool on)
    {
        foreach (var effect in _effectElements)
            effect.SetActive(on);
    }

    private void OnPopupsDone(bool windowWasShown)
    {
        if (this == null)
            return;
        if (windowWasShown)
        {
            SetUiState(true);
            BundleUtils.ShowForceWindow = false;
            HubPopUps.AddForcedOffers();
        }
        TrySpawnMonstersAndCheckAnimatedButtons();
    }
}
