using System.Collections;
using System.Numerics;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Meta.Forge.Altar;

/// <summary>The sparks of a craft: they are shared out among the filled slots and fly to their places one after another.</summary>
public sealed class CraftAnimationController : SceneNode
{
    // From the blueprint.
    private List<CraftAnimationElement> animationElements = [];
    private float delayBetweenAnimation;
    private TweenSettings tweenSettingsPos = new();
    private TweenSettings tweenSettingsAlpha = new();
    private TweenSettings tweenSettingsAlphaHide = new();

    /// <summary>Seconds from the last spark's arrival until the craft goes on.</summary>
    public float delayBeforeShowCraftResult { get; set; }

    /// <summary>Seconds from the last spark's arrival until <see cref="HideElements"/>.</summary>
    public float delayBeforeHide { get; set; }

    /// <summary>Resolves when every spark has arrived; at once when no slot holds a stack.</summary>
    public IPromise Animate(List<ForgeItemSlot> altarSlotList)
    {
        var slots = altarSlotList.FindAll(slot => slot.IsHasEquip());
        var flights = new List<IPromise>();
        foreach (var (index, slot) in slots.Index())
        {
            var share = animationElements.Count / slots.Count + (index < animationElements.Count % slots.Count ? 1 : 0);
            for (var spark = 0; spark < share; spark++)
                flights.Add(animationElements[flights.Count].Animate(
                    tweenSettingsPos, tweenSettingsAlpha, delayBetweenAnimation * flights.Count,
                    slot.Transform.Position, spark == 0 ? slot.AddedEffectEnable : null));
        }
        return flights.Count == 0 ? new Deferred().Resolve() : Deferred.All([.. flights]);
    }

    public void HideElements() => animationElements.ForEach(element => element.Hide(tweenSettingsAlphaHide));
}

/// <summary>One spark. It flies to where the blueprint has put it.</summary>
public sealed class CraftAnimationElement : SceneNode
{
    // From the blueprint.
    private CanvasImage image = null!;
    private SceneItem effect = null!;

    private Vector3? _initPos; // local, since the screen may change its size between two crafts
    private Tween? _fade;

    public IPromise Animate(
        TweenSettings tweenSettingsPos, TweenSettings tweenSettingsAlpha,
        float animationDelay, Vector3 startGlobalPos, Action? startAnimationCallback)
    {
        var rest = _initPos ??= Transform.LocalPosition;
        var arrived = new Deferred();
        _fade?.Kill();
        effect.SetActive(false);
        Owner.SetActive(true);
        SetAlpha(0);
        Transform.Position = startGlobalPos;
        RunRoutine(Fly());
        return arrived;

        IEnumerator Fly()
        {
            yield return Wait.Seconds(animationDelay);
            startAnimationCallback?.Invoke();
            Fade(1, tweenSettingsAlpha);
            Tween.LocalMove(Transform, rest, tweenSettingsPos.time)
                .SetEase(tweenSettingsPos.ease)
                .SetDelay(tweenSettingsPos.delay)
                .OnComplete(() =>
                {
                    effect.SetActive(true);
                    arrived.Resolve();
                });
        }
    }

    public void Hide(TweenSettings tweenSettingsAlphaHide) => Fade(0, tweenSettingsAlphaHide).OnComplete(() => Owner.SetActive(false));

    /// <summary>A spark whose window has gone must not hang in the air when it opens again.</summary>
    protected override void OnDisabled() => Owner.SetActive(false);

    private Tween Fade(float alpha, TweenSettings settings) =>
        _fade = Tween.Float(() => image.Color.A, SetAlpha, alpha, settings.time)
            .SetEase(settings.ease)
            .SetDelay(settings.delay)
            .SetTarget(this);

    private void SetAlpha(float alpha) => image.Color = image.Color.WithAlpha(alpha);
}
