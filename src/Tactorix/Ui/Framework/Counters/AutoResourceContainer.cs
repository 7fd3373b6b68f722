using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>
/// Shows the player's amount of a resource, counting up and down. It can be held while a reward flies to it, until it is released or
/// enabled again. A locked counter doesn't change until it is unlocked.
/// </summary>
public sealed class AutoResourceContainer : ResourceContainer
{
    private const string GrowthEffect = "Stars_Effect";

    private bool _hold, _locked;
    private int _displayedCount;
    private Tween? _tween;
    private string? _uniqueName;

    /// <summary>Seconds that counting takes.</summary>
    public float ANIMATION_TIME { get; set; } = 0.9f;

    public ResourceType Resource { get; set; }

    /// <summary>Fills itself when it is created.</summary>
    public bool AutoInit { get; set; } = true;

    /// <summary>Opens the shop page that sells the resource.</summary>
    public SceneItem? goToBankButton { get; set; }

    public bool IsHolding => _hold;

    /// <summary>The name under which it listens to the player's resources.</summary>
    internal string UniqueName => _uniqueName ??=
        (GetInParents<WindowScript>() is { } window ? window.Name : "ClaimRewardWindow") + Resource + Name + EngineRandom.Int(0, 10000);

    private static UserResourceModule Player => UserResourceModule.instance;

    public override void Init(ResourceType resource)
    {
        Resource = resource;
        base.Init(resource);
    }

    public override void SetCount(int count)
    {
        _displayedCount = count;
        base.SetCount(count);
    }

    /// <summary>Changes the shown amount, not the player's.</summary>
    public void ChangeCount(int delta) => SetCount(_displayedCount + delta);

    public void Hold() => _hold = true;

    /// <param name="animate">Counts to the present amount.</param>
    /// <param name="effect">Lets stars fly when the amount changes at once.</param>
    public void Release(bool animate, bool effect)
    {
        _hold = false;
        UpdateResource(animate, effect, ignoreHolding: false);
    }

    public void SetLocked(bool locked) => _locked = locked;

    /// <inheritdoc cref="Release"/>
    public void UpdateResource(bool animate, bool useEffect, bool ignoreHolding)
    {
        if (!_locked && (!_hold || ignoreHolding))
            UpdateForced(0, animate, useEffect);
    }

    /// <summary>Shows the present amount and a little more or less, even if the counter is held or locked.</summary>
    public void UpdateForced(int offset, bool animate, bool useEffect)
    {
        if (this == null)
            return;
        if (animate)
        {
            UpdateAnimated(offset);
            return;
        }
        _tween?.Kill();
        SetCount(Player.GetResourceCount(Resource) + offset);
        if (useEffect)
            EffectCreator.CreateEffect(GrowthEffect, ResourceImage.Owner, new Vector3(0, 0, -1), lifeTime: 1);
    }

    /// <summary>Counts to the present amount and a little more or less.</summary>
    /// <param name="hideOnComplete">Switches the counter off a moment after it has got there.</param>
    public void UpdateAnimated(int offset = 0, bool hideOnComplete = false)
    {
        var target = Player.GetResourceCount(Resource) + offset;
        _tween?.Kill();
        if (target == _displayedCount)
        {
            if (hideOnComplete)
                Owner.SetActive(false);
            return;
        }
        _tween = Tween.Int(() => _displayedCount, SetCount, target, ANIMATION_TIME).SetTarget(this);
        if (hideOnComplete)
            _tween.OnComplete(() => Initializer.WaitForSeconds(0.2f, Hide));
    }

    protected override void OnCreated()
    {
        if (AutoInit && !_hold)
            Init(Resource);
        if (goToBankButton != null && goToBankButton.ActiveSelf)
            ButtonEventListener.AddFunctionToButton(goToBankButton, GoToBank);
    }

    protected override void OnEnabled()
    {
        _hold = false;
        UpdateResource(animate: false, useEffect: false, ignoreHolding: false);
        Player.RegisterResourceListener(UniqueName, () => UpdateResource(animate: false, useEffect: false, ignoreHolding: false));
    }

    protected override void OnDisabled()
    {
        if (UserResourceModule.Inited)
            Player.RemoveResourceListener(UniqueName);
    }

    private void Hide()
    {
        if (this != null)
            Owner.SetActive(false);
    }

    private void GoToBank()
    {
        if (Resource is ResourceType.gold or ResourceType.gems)
            WindowSwitcher.GoToBank(Resource, null);
    }
}
