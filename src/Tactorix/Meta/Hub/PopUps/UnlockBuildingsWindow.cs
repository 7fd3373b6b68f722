/*
 * Presents one unlock at a time: a building that is open or still locked, or a game mode whose
 * rewards the caller supplies. The Init overloads set either _featureType or _unlockType and reset
 * the other, and these decide which tutorial trigger fires and whether the unlock is recorded.
 * Show then plays the rewards, and button presses pass through TryHide, which accepts one per
 * showing. OnClose records the unlock, hides the rewards and then the window. The ways to the
 * forge, the journey and the game modes also hold back other pop-ups until the player has arrived.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Tutorial;
using Tactorix.Player;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub.PopUps;

/// <summary>
/// Announces a building or a mode that has opened, or shows what a locked building requires. Call one <c>Init</c> before showing it.
/// </summary>
public sealed partial class UnlockBuildingsWindow : WindowScriptCore<UnlockBuildingsWindow>
{
    /// <summary>The names of the modes' unlocks.</summary>
    public const string Rating = "rating", Rush = "rush";

    private const float PopupsReturnDelay = 0.1f;

    // From the blueprint.
    private SceneItem _goToButton = null!, _backButton = null!, _lockReasonContainer = null!, _redEffect = null!, _blueEffect = null!;
    private LabelWidget _unlockName = null!, _lockName = null!, _unlockDescription = null!, _lockReasonText = null!, _buttonLabel = null!;
    private List<SceneItem> unlockedElements = [], lockedElements = [];
    private Panel _picturePanel = null!;
    private SpriteWidget _pictureBuildingsSprite = null!;
    private Color GrayScaleColor;
    private List<CustomUnlockObjects> _unlockObjects = [];
    private Dictionary<string, Vector2> _buildingSpritesInfo = [];

    private FeatureType _featureType;
    private string? _unlockType;
    /// <summary>
    /// The picture's scale before this class first changes it; null until the first building is
    /// shown.
    /// </summary>
    private Vector3? _defaultIconScale;
    /// <summary>
    /// Set by the first accepted button press and cleared by the next Show.
    /// </summary>
    private bool _closingInProgress;

    private static IShowPopupsController Gate => Locator.GetService<IShowPopupsController>()
        ?? throw new InvalidOperationException("The pop-ups have no gate");

    /// <exception cref="InvalidOperationException">The feature is neither the forge nor the journey.</exception>
    public void Init(FeatureType type)
    {
        if (!FeaturesUnlockUtils.FeatureIsUnlockedWithBuildingsWindow(type))
            throw new InvalidOperationException($"{type} has no building to show");
        // The window is reused, so a mode left from an earlier showing would make OnFocus send the
        // ranked mode's trigger for the forge.
        _unlockType = null;
        _featureType = type;
        var isUnlocked = FeaturesUnlockUtils.FeatureIsUnlocked(type);
        var isJourney = type == FeatureType.journey;
        Localization.Localize(_unlockName, $"#castle_open_building_name_{type}");
        Localization.Localize(_lockName, $"#castle_close_building_name_{type}");
        Localization.Localize(
            _unlockDescription, isUnlocked ? $"#castle_open_building_description_{type}" : $"#castle_close_building_description_{type}");
        // Stays empty when the feature has no castle data.
        _lockReasonText.Text = FeatureDataHelper.GetCastle(type)?.GetLockText() ?? "";
        SetButton(isJourney ? "#castle_open_building_journey" : "#castle_open_building_button", isJourney ? GoToJourney : GoToForge);
        // A locked building gets an empty list, which also hides the rewards container and moves
        // the other items to their places without rewards.
        InitRewards(isUnlocked ? FeatureDataHelper.GetRewardsForUnlock(type) : []);
        // The forge has one sprite for both states, and SetStateOfObjects greys it while locked.
        // The journey has a separate locked sprite and is not greyed.
        SetBuildingSprite(!isJourney ? "bg_forge_3" : isUnlocked ? "s_portal" : "s_portal_lock");
        SetStateOfObjects(isUnlocked, type);
        ChosePicture(isBuilding: true, "");
    }

    /// <param name="unlockType"><see cref="Rating"/> or <see cref="Rush"/>.</param>
    public void Init(string unlockType, List<IReward> rewards)
    {
        // With this value ConditionForUnlockingBuilding finds no key and returns false, so closing
        // a mode's window records nothing.
        _featureType = FeatureType.no;
        _unlockType = unlockType;
        Localization.Localize(_unlockName, $"#castle_open_building_name_{unlockType}");
        Localization.Localize(_unlockDescription, $"#castle_open_building_description_{unlockType}");
        SetStateOfObjects(unlocked: true, FeatureType.no);
        ChosePicture(isBuilding: false, unlockType);
        // Rush leads on to the game modes; for other types the button just closes the window.
        if (unlockType == Rush)
            SetButton("#castle_open_building_button", GoToGameModes);
        else
            SetButton("#castle_open_building_button_ok", () => OnClose(null));
        InitRewards(rewards);
        AudioLibrary.GameUiSounds.UnlockNewMode();
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Without this, a window shown a second time would ignore its buttons, because the flag is
        // still set from the last close.
        _closingInProgress = false;
        base.Show(onAnimation, () =>
        {
            ReleaseRewards(); // first: the caller may fill the window again at once
            onHideAction?.Invoke();
        });
        AnimateRewards();
    }

    public override void OnFocus()
    {
        base.OnFocus();
        if (_featureType == FeatureType.journey)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.OnJourneyUnlockedWindowFocus);
        else if (_unlockType == Rating)
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.OnRankedModeUnlockedWindowFocus);
    }

    /// <summary>
    /// Shares TryHide with the main button, so pressing both in quick succession runs the first
    /// action alone.
    /// </summary>
    public void OnCloseButtonClick() => TryHide(() => OnClose(null));

    /// <param name="callback">Runs when the window has gone.</param>
    public void OnClose(Action? callback)
    {
        // A waiting continuation means that the rewards are already hiding. A second call is
        // dropped together with its callback.
        if (_afterRewardsHide != null)
            return;
        RecordUnlock();
        // The window goes after the last reward has left, and the callback follows when the window
        // itself has gone.
        HideRewards(() => WindowManager.HideWindow(NAME, onComplete: callback));
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_backButton, OnCloseButtonClick);

    private void TryHide(Action action)
    {
        // A press before the window is shown is ignored without using up the one that counts.
        if (_closingInProgress || !isShown)
            return;
        _closingInProgress = true;
        action();
    }

    private void SetButton(string labelKey, Action action)
    {
        Localization.Localize(_buttonLabel, labelKey);
        ButtonEventListener.AddFunctionToButton(_goToButton, () => TryHide(action));
    }

    private void RecordUnlock()
    {
        // True for a forge or journey that is open but not yet recorded, so viewing a locked
        // building does not mark it as unlocked.
        if (WindowQueueHelper.ConditionForUnlockingBuilding(_featureType))
            PveActivityServerDataController.instance.UnlockFeature(_featureType);
    }

    private void GoToForge()
    {
        // Recorded before the forge opens, since OnClose does not run until the forge reports that
        // it is shown.
        RecordUnlock();
        GoWithoutPopups(Locator.Require<IForgeModule>().ShowWindow);
    }

    private void GoToJourney() => GoWithoutPopups(onShown => Locator.Require<IJourneyModule>().ShowJourney(fromMainWindow: true, onShown));

    /// <summary>Closing this window would let the next pop-up open over the place that the player has gone to.</summary>
    private void GoWithoutPopups(Action<Action> open)
    {
        var gate = Gate;
        // The earlier value is kept instead of assuming true: if pop-ups were already forbidden,
        // they stay forbidden afterwards.
        var wasAllowed = gate.IsShowPopupsAllowed;
        gate.SetShowPopupsAllowed(false);
        // The order is: the new place opens, this window closes behind it, 0.1 seconds pass, and
        // the earlier permission returns.
        open(() => OnClose(() => Initializer.WaitForSeconds(PopupsReturnDelay, () => gate.SetShowPopupsAllowed(wasAllowed))));
    }

    private void GoToGameModes()
    {
        var gate = Gate;
        // Taken before closing, so that the lock covers the gap between this window and the next.
        // Unlike GoWithoutPopups, this closes first and opens the destination afterwards.
        gate.AddShowPopupsLocker();
        OnClose(() => WindowSwitcher.GoToGameModeWindow(gate.RemoveShowPopupsLocker));
    }

    private void SetStateOfObjects(bool unlocked, FeatureType type)
    {
        // Append yields a new sequence and leaves the list as it was, so repeated calls do not
        // pile up entries.
        foreach (var item in unlockedElements.Append(_goToButton).Append(_redEffect))
            item.SetActive(unlocked);
        foreach (var item in lockedElements.Append(_lockReasonContainer).Append(_blueEffect))
            item.SetActive(!unlocked);
        // The else branch matters on reuse: it clears the grey that a locked forge may have left
        // on the panel.
        if (!unlocked && type != FeatureType.journey)
            _picturePanel.ApplyGrayscale(1, GrayScaleColor);
        else
            _picturePanel.ResetEffects();
    }

    private void ChosePicture(bool isBuilding, string unlockName)
    {
        _pictureBuildingsSprite.Owner.SetActive(isBuilding);
        // A building hides all the mode pictures, and so does a name that matches none of them.
        foreach (var picture in _unlockObjects)
            picture.unlockObject.SetActive(!isBuilding && picture.unlockName == unlockName);
    }

    private void SetBuildingSprite(string spriteName)
    {
        var picture = _pictureBuildingsSprite.Transform;
        // Captured once, before the resize below; a later reading would take an already altered
        // scale for the default.
        _defaultIconScale ??= picture.LocalScale;
        _pictureBuildingsSprite.SpriteName = spriteName;
        MyUtil.ResizeSpriteByHeight(_pictureBuildingsSprite);
        // Runs after the resize so that a configured scale wins. An entry of (0.8, 0.8) becomes
        // (0.8, 0.8, 1), while a zero entry restores the default.
        if (_buildingSpritesInfo.TryGetValue(spriteName, out var scale))
            picture.LocalScale = scale == Vector2.Zero ? _defaultIconScale.Value : new(scale, 1);
    }

    /// <summary>The picture of a mode's unlock.</summary>
    public sealed record CustomUnlockObjects
    {
        public required string unlockName { get; init; }
        public required SceneItem unlockObject { get; init; }
    }
}
