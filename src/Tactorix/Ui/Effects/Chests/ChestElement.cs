/*
 * Plays one chest opening on a pooled element and reports when the chest is open. The static
 * methods take an element from the pool and place it; the instance method then chooses by the
 * chest's figure name between the skeleton, which must load first, and the picture, which runs on
 * a timeline of tweens. Disappear fades either kind out and can hand the element back to the pool.
 * Since elements are reused, pending tweens and skeleton callbacks are cancelled both before a new
 * opening and before the return.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Effects.Shaders;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>
/// Shows a chest opening: as an animated skeleton, or as a sprite that drops, flashes and shakes if the chest has no skeleton.
/// </summary>
[DefaultBlueprint("Blueprints/UIElements/ChestElement")]
public sealed class ChestElement : SceneNodeExt
{
    private const float DropTime = 0.2f, Breath = 0.1f, ShakeTime = 0.4f, BurstTime = 0.7f;

    // Blueprints fill these by their names.
    [Data] private SpriteWidget chestSprite = null!;
    [Data] private LabelWidget chestsCount = null!;
    [Data] private SceneItem chestsCountContainer = null!;
    [Data] private Transform chestContainer = null!;
    [Data] private AnimatedChest chestAnimation = null!;
    [Data] private SceneItem effect = null!;
    /// <summary>
    /// Used by the picture only: it falls from -50 to -286, that is 236 units.
    /// </summary>
    [Data] private Vector3 ChestStartPosition = new(0, -50, -1), ChestEndPosition = new(0, -286, -1);
    [Data] private Ease dropEase = Ease.InQuart;
    /// <summary>
    /// Seconds, for the picture's fade-in as well as the fade-out of the whole element; the drop
    /// waits for the fade-in.
    /// </summary>
    [Data] private float ChestAlphaTime = 0.2f;

    private Tween? _timeline, _fading;

    public Panel ChestPanel => chestContainer.Get<Panel>()!;

    /// <summary>Returns null and runs the callback immediately if the reward is not a chest.</summary>
    public static ChestElement? AnimateChest(IReward reward, Transform parent, Vector3 localPosition, Action? onAnimation)
    {
        if (reward.RewardType == RewardType.chest && Locator.GetService<IRewardDataHelper>()?.GetChestByName(reward.GetID()) is { } chest)
            return AnimateChest(chest, parent, localPosition, onAnimation);
        onAnimation?.Invoke();
        return null;
    }

    /// <summary>Takes an element from the pool. <see cref="Disappear"/> returns it.</summary>
    /// <param name="localPosition">The middle of the chest's base.</param>
    public static ChestElement AnimateChest(IRewardContainer reward, Transform parent, Vector3 localPosition, Action? onAnimation)
    {
        var element = BlueprintCreator.CreateDefault<ChestElement>(parent, usePool: true)!;
        element.Transform.LocalPosition = localPosition;
        // A pooled element may still show the badge of its last use.
        element.SetCountInfo(1);
        element.AnimateChest(onAnimation, reward);
        return element;
    }

    /// <param name="onComplete">Runs when the chest is open.</param>
    public void AnimateChest(Action? onComplete, IRewardContainer chestData)
    {
        EndLastUse();
        // An earlier Disappear has left the element at opacity 0.
        ApplyAlpha(1);
        var (sprite, figure) = chestData.VisualInfo;
        // An empty figure name means that the chest has no skeleton; just one of the two items is
        // active at a time.
        chestContainer.Owner.SetActive(figure.Length == 0);
        chestAnimation.Owner.SetActive(figure.Length > 0);
        if (figure.Length == 0)
            DropPicture(sprite, onComplete);
        else
            chestAnimation.Init(figure, () => OpenFigure(onComplete));
    }

    /// <summary>Hides the badge for a single chest.</summary>
    public void SetCountInfo(int quantity)
    {
        chestsCountContainer.SetActive(quantity > 1);
        chestsCount.Text = quantity.ToString(CultureInfo.InvariantCulture);
    }

    /// <param name="autoDispose">Returns the element to the pool after the fade.</param>
    public void Disappear(bool autoDispose)
    {
        _fading?.Kill();
        effect.SetActive(false);
        // Starts from the opacity reached so far, so a call in the middle of a fade doesn't jump
        // back to full.
        _fading = Tween.Float(() => Get<Panel>()!.Alpha, ApplyAlpha, 0, ChestAlphaTime).SetEase(Ease.InCubic).SetTarget(this);
        if (autoDispose)
            _fading.OnComplete(Dispose);
    }

    private void Dispose()
    {
        EndLastUse();
        InstantiateHelper.Push(this);
    }

    /// <summary>Cancels everything pending, so that it does not show up in the element's next use.</summary>
    private void EndLastUse()
    {
        _timeline?.Kill();
        _fading?.Kill();
        chestAnimation.Abandon();
        effect.SetActive(false);
    }

    /// <summary>
    /// The skeleton gets its opacity separately from the panel, so both are set here to fade
    /// together.
    /// </summary>
    private void ApplyAlpha(float alpha)
    {
        Get<Panel>()!.Alpha = alpha;
        chestAnimation.ApplyAlpha(alpha);
    }

    /// <summary>
    /// Runs when the figure's loading reports back. Without a usable skeleton the callback runs at
    /// once, so the caller isn't left waiting.
    /// </summary>
    private void OpenFigure(Action? onComplete)
    {
        if (chestAnimation.Inited)
            chestAnimation.AnimateOpen(onComplete);
        else
            onComplete?.Invoke();
    }

    private void DropPicture(string sprite, Action? onComplete)
    {
        chestSprite.SpriteName = sprite;
        chestContainer.LocalPosition = ChestStartPosition;
        ChestPanel.ResetEffects();
        TweenUtils.TweenPanelAlphaRecursively(ChestPanel, 0, 1, ChestAlphaTime, 0, Ease.InCubic);
        // With a fade-in of 0.2 seconds the drop starts at 0.2 and lands at 0.4, the flash and
        // shake start at 0.5, the picture opens at 0.9, and the callback runs at 1.0. The flash is
        // started by a callback, which takes no time in the sequence, so the shake runs alongside
        // it.
        _timeline = new Sequence()
            .AppendInterval(ChestAlphaTime)
            .AppendCallback(() => AudioLibrary.TechUiSounds.WindowAppear())
            .Append(Tween.LocalMove(chestContainer, ChestEndPosition, DropTime).SetEase(dropEase))
            .AppendInterval(Breath)
            .AppendCallback(() => chestContainer.Get<ShaderAnimation>()!.AnimateMaterialization(MaterialType.WhiteNoShake, ShakeTime))
            .Append(TransformAnimationExtensions.GetShakeTween(chestContainer, ShakeTime, Ease.InBack, 1, 1))
            .AppendCallback(() => OpenPicture(sprite))
            .AppendInterval(Breath)
            .AppendCallback(() => onComplete?.Invoke())
            .SetTarget(this);
    }

    private void OpenPicture(string sprite)
    {
        effect.SetActive(true);
        foreach (var name in (string[])["Rays_Effect", "Sparks_Effect"])
            EffectCreator.CreateEffect(name, chestContainer.Owner, new(0, 0, -1), BurstTime);
        ChestPanel.ResetEffects();
        // Each closed sprite needs a partner with this ending: "wood" opens as "wood_open". The
        // size is set afterwards because it depends on the new sprite.
        chestSprite.SpriteName = sprite + "_open";
        chestSprite.MakePixelPerfect();
    }
}
