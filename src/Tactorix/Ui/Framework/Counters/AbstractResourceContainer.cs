using System.Globalization;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Player.Wallet;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>
/// Base of the counters in canvases: keeps the shown number and animates its changes; subclasses draw it.
/// While a counter is held, its number doesn't change.
/// </summary>
public abstract class AbstractResourceContainer : SceneNodeExt
{
    private Tween? _tween;
    private bool _hold;

    /// <summary>Seconds that counting takes.</summary>
    public float ANIMATION_TIME { get; set; } = 0.9f;

    public ResourceType Resource { get; set; }
    public int DisplayedCount { get; private set; }

    /// <summary>Shows all numbers in full.</summary>
    public bool MaxTextEnabled { get; set; }

    /// <summary>The icon's world position, as the target of flying rewards.</summary>
    public abstract Vector3 ResourcePosition { get; }

    protected bool IsHolding => _hold;

    protected static UserResourceModule ResourceModule => UserResourceModule.instance;

    /// <summary>The player's actual amount.</summary>
    protected int Count => ResourceModule.GetResourceCount(Resource);

    protected bool IsResourceMax => ResourceModule.ResourceIsMax(Resource);

    public bool IsDisplayedMaxCount => DisplayedCount == Count && IsResourceMax;

    public virtual void Init(ResourceType resource)
    {
        StopCounting();
        MaxTextEnabled = false;
        Resource = resource;
        SetCount(Count, isShortNumber: true);
    }

    public void SetCount(int count, bool isShortNumber)
    {
        DisplayedCount = count;
        SetShortCount(isShortNumber);
    }

    /// <summary>Changes the shown amount, not the player's; never below 0.</summary>
    public void ChangeCount(int delta) => SetCount(Math.Max(0, DisplayedCount + delta), isShortNumber: true);

    public void Hold() => _hold = true;

    /// <summary>Holds or releases the counter without updating the number.</summary>
    public void SetLocked(bool locked) => _hold = locked;

    /// <inheritdoc cref="UpdateResource"/>
    public IPromise Release(bool animate, bool useEffect, bool isShortNumber = true)
    {
        _hold = false;
        return UpdateResource(animate, useEffect, ignoreHolding: false, isShortNumber);
    }

    /// <summary>
    /// Shows the current amount. The promise is settled when the number has reached it, at once for a counter that is held.
    /// </summary>
    /// <param name="animate">Counts up or down to the amount.</param>
    /// <param name="isShortNumber">Shows thousands and millions as such.</param>
    public IPromise UpdateResource(bool animate, bool useEffect, bool ignoreHolding, bool isShortNumber = true)
    {
        try
        {
            if (_hold && !ignoreHolding)
                return new Deferred().Resolve();
            if (animate)
                return UpdateAnimated(useEffect, isShortNumber);
            StopCounting();
            SetCount(Count, isShortNumber);
            if (useEffect)
                PlayEffect();
            return new Deferred().Resolve();
        }
        catch (Exception error)
        {
            Log.Error($"{nameof(AbstractResourceContainer)} error: {error}");
            return new Deferred().Reject();
        }
    }

    /// <summary>Counts to the present amount, with an effect at the end if it has grown.</summary>
    public virtual IPromise UpdateAnimated(bool useEffect, bool isShortNumber)
    {
        if (Count == DisplayedCount && !IsResourceMax)
            return new Deferred().Resolve();
        if (IsResourceMax)
        {
            TryShowMaxTextEffect();
            TryShowMaxHint();
        }
        var (counted, grows) = (new Deferred(), DisplayedCount < Count);
        CountTo(Count, isShortNumber)
            .OnComplete(() =>
            {
                if (useEffect && grows)
                    PlayEffect();
                Initializer.WaitForSeconds(0.5f, ShowShort);
            })
            .OnKill(() => counted.Resolve()); // also when the next change replaces this one
        return counted;
    }

    /// <summary>Writes the text that <see cref="GetShortCount"/> gives.</summary>
    public abstract void SetShortCount(bool isShortNumber);

    /// <summary>Counts from the shown number to another one, in place of a count that is still running.</summary>
    protected Tween CountTo(int target, bool isShortNumber)
    {
        StopCounting();
        return _tween = Tween.Int(() => DisplayedCount, count => SetCount(count, isShortNumber), target, ANIMATION_TIME).SetTarget(this);
    }

    protected void StopCounting() => _tween?.Kill();

    protected string GetShortCount(bool isShortNumber) =>
        isShortNumber && !MaxTextEnabled
            ? MyUtil.GetShortNumberString(DisplayedCount)
            : DisplayedCount.ToString(CultureInfo.InvariantCulture);

    protected virtual void TryShowMaxTextEffect()
    {
    }

    protected virtual void TryShowMaxHint()
    {
    }

    protected virtual void PlayEffect()
    {
    }

    private void ShowShort()
    {
        if (this != null)
            SetShortCount(isShortNumber: true);
    }
}
