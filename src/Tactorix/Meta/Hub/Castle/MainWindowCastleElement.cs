/*
 * Fills the plate of a castle building. Init picks between the name and the lock's text,
 * RefreshName writes it and fits the background to it, and RefreshPimp then lets a subclass set
 * its badge. The shop leaves that step empty and has its badge switched from outside, while forge
 * and journey work theirs out from their modules at each Init.
 */
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Journey;
using Tactorix.Journey.IdleChest;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Player;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub.Castle;

/// <summary>The plate on a building: shows its name, or the condition that unlocks it.</summary>
public class MainWindowCastleElement : SceneNode
{
    // From the blueprint.
    protected SceneItem _pimpObject = null!;
    private SceneItem _blockButton = null!;
    protected SpriteWidget _bg = null!;
    protected LabelWidget _elementName = null!;
    private LabelWidget _blockDescription = null!;
    private FeatureType _currentElementType;
    private Widget _lockWidget = null!;
    private int _additionalStrafe = 82, _additionalWidthForLock;

    public virtual void Init(FeatureType castleElementType)
    {
        _currentElementType = castleElementType;
        // A feature that isn't present never shows its name, even if its entry is a tutorial one.
        // A missing entry counts as no tutorial, which leaves the decision to FeatureIsUnlocked.
        var isShowUnlockName = HubFeatures.IsPresent(castleElementType)
            && (FeatureDataHelper.GetCastle(castleElementType)?.IsTutorial() == true
                || FeaturesUnlockUtils.FeatureIsUnlocked(castleElementType));
        _elementName.Owner.SetActive(isShowUnlockName);
        _blockButton.SetActive(!isShowUnlockName);
        RefreshName(isShowUnlockName);
        RefreshPimp();
    }

    /// <summary>
    /// Gives a text key, not the text: forge becomes "#castle_forge". The invariant lower case
    /// keeps the key the same under every system language.
    /// </summary>
    public virtual string GetNameByGameMode(FeatureType castleElementType) => "#castle_" + castleElementType.ToString().ToLowerInvariant();

    public virtual void RefreshName(bool isShowUnlockName)
    {
        if (isShowUnlockName)
            _elementName.Text = Localization.Localize(GetNameByGameMode(_currentElementType));
        else if (HubFeatures.IsPresent(_currentElementType))
            _blockDescription.Text = FeatureDataHelper.GetCastle(_currentElementType)?.GetLockText() ?? "";
        else
            _blockDescription.Text = Localization.Localize("#unlock_coming_soon_descr");
        // The text has to be set before this, because the background's width is taken from the
        // label's.
        SetBackgroundWidth(isShowUnlockName);
        _lockWidget.UpdateAnchors();
    }

    public virtual void SetBackgroundWidth(bool isShowUnlockName)
    {
        var width = _additionalStrafe + (isShowUnlockName ? _elementName.Width : _blockDescription.Width + _additionalWidthForLock);
        // Dividing by the scale makes the width come out right on the screen: a name 200 wide with
        // a strafe of 82 and a scale of 0.5 gives 282 / 0.5 = 564.
        _bg.Width = (int)(width / _bg.Transform.LocalScale.X);
    }

    /// <summary>Runs whenever the title is refreshed, which is at every return to the hub.</summary>
    protected virtual void RefreshPimp()
    {
    }
}

public sealed class ShopCastleElements : MainWindowCastleElement
{
    public void SetPimpActive(bool isActive) => _pimpObject.SetActive(isActive);
}

/// <summary>Has a badge while something can be crafted.</summary>
public sealed class ForgeCastleElement : MainWindowCastleElement
{
    protected override void RefreshPimp() => _pimpObject.SetActive(HubFeatures.IsOpen(FeatureType.forge) && CanCraft());

    /// <summary>
    /// Without the forge module the list is empty; only the returned answer matters here, not the
    /// two out values.
    /// </summary>
    private static bool CanCraft() =>
        ForgeHelper.AddedItemsWhenAltarEmpty(
            Locator.GetService<IForgeModule>()?.GetEquipCollectionWithoutMagicItems(false) ?? [], out _, out _);
}

/// <summary>Shows the campaign's chest on the jetty, as full as it is.</summary>
public sealed class JourneyCastleElement : MainWindowCastleElement
{
    // From the blueprint.
    private SceneItem _chest = null!;
    private SpriteWidget _chestImage = null!;
    private IdleChestTimeStateGetter _chestTimeState = null!;

    protected override void RefreshPimp()
    {
        // Null stands for both a locked feature and a missing module; either way chest and badge
        // are switched off.
        var journey = PveActivityServerDataController.instance.FeatureIsUnlocked(JOURNEY_FEATURE_ID)
            ? Locator.GetService<IJourneyModule>()
            : null;
        _chest.SetActive(journey != null);
        _pimpObject.SetActive(journey?.ShouldShowPimp() == true);
        // The fill percentage selects a state and the state a sprite; if there is none, the chest
        // keeps its last picture.
        if (journey != null
            && _chestTimeState.GetFillSprite(_chestTimeState.GetStateForStatic(journey.GetFillPercent())).Live() is { } sprite)
            _chestImage.SpriteName = sprite.Name;
    }
}
