using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>Shows the player's amount of a resource on a canvas. It can be held while a reward flies to it.</summary>
public sealed class AutoResourceContainerCNVS : ResourceContainerCNVS
{
    private const string GrowthEffect = "Stars_Effect";
    private const float HideDelay = 0.2f;

    private static int _lastListenerId;

    // From the blueprint.
    private CNVSButtonListener? _plusButtonListener;
    private HintSource? _hintSource;
    private bool _autoInit;
    private bool _animateOnResourceUpdate;
    private bool _locked;

    private string? _uniqueName;

    /// <summary>The name under which it listens to the player's resources.</summary>
    public string UniqueName => _uniqueName ??= string.Create(
        CultureInfo.InvariantCulture,
        $"{GetInParents<WindowScript>().Live()?.Name ?? "ClaimRewardWindow"}{Resource}{Name}#{++_lastListenerId}");

    public ResourceType GetResourceType() => Resource;

    /// <summary>The target of flying resources.</summary>
    public Transform GetImageTransform() => _resourceImage.Transform;

    /// <param name="animate">Counts to the present amount.</param>
    /// <param name="effect">Lets stars fly when the amount changes at once.</param>
    public void Release(bool animate, bool effect)
    {
        SetLocked(false);
        UpdateResource(animate, effect, ignoreHolding: false);
    }

    /// <summary>Holds the counter at an amount. Null lets it count to the present one.</summary>
    public void HoldAt(int? amount)
    {
        if (amount is not { } held)
        {
            Release(animate: true, effect: false);
            return;
        }
        Hold();
        StopCounting();
        SetCount(held);
    }

    /// <inheritdoc cref="Release(bool, bool)"/>
    public void UpdateResource(bool animate, bool useEffect, bool ignoreHolding)
    {
        if (this != null && !_locked && (!IsHolding || ignoreHolding))
            UpdateForced(0, animate, useEffect);
    }

    /// <summary>Shows the present amount plus an offset, even if the counter is held or locked.</summary>
    public void UpdateForced(int offset, bool animate, bool useEffect)
    {
        if (animate)
        {
            UpdateAnimated(useEffect, offset, hideOnComplete: false);
            return;
        }
        StopCounting();
        SetCount(Count + offset);
        if (useEffect)
            EffectCreator.CreateEffect(GrowthEffect, _resourceImage.Owner, new Vector3(0, 0, -1), lifeTime: 1);
    }

    /// <summary>Counts to the present amount plus an offset.</summary>
    /// <param name="useEffect">Not used: only a change at once has an effect.</param>
    /// <param name="hideOnComplete">Switches the counter off a moment after it has got there.</param>
    public void UpdateAnimated(bool useEffect, int offset, bool hideOnComplete)
    {
        var target = Count + offset;
        StopCounting();
        if (target == DisplayedCount)
        {
            if (hideOnComplete)
                Hide();
            return;
        }
        var counting = CountTo(target, isShortNumber: true);
        if (hideOnComplete)
            counting.OnComplete(() => Initializer.WaitForProcedure(HideDelay, Hide));
    }

    protected override void OnStarted()
    {
        if (_plusButtonListener != null)
            ButtonEventListener.SetFunctionToButton(_plusButtonListener, OnGoToBank);
        if (_autoInit)
            Init(Resource);
        _hintSource.Live()?.SetModelProvider<HintResourceView, HintTitleTextModel>(CreateModel);
    }

    protected override void OnEnabled()
    {
        UpdateResource(animate: false, useEffect: false, ignoreHolding: false);
        ResourceModule.RegisterResourceListener(UniqueName, () =>
            UpdateResource(_animateOnResourceUpdate, useEffect: false, ignoreHolding: false));
    }

    protected override void OnDisabled()
    {
        if (UserResourceModule.Inited)
            ResourceModule.RemoveResourceListener(UniqueName);
    }

    private void Hide()
    {
        if (this != null)
            Owner.SetActive(false);
    }

    private void OnGoToBank()
    {
        if (Resource is ResourceType.gold or ResourceType.gems)
            WindowSwitcher.GoToBank(Resource, null);
    }

    private HintTitleTextModel CreateModel()
    {
        AudioLibrary.JourneySounds.ShowJourneyHint();
        return RewardUtils.InitResourceHint(Resource);
    }
}
