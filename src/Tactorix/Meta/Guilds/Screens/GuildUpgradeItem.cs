/*
 * Shows one stat of a guild upgrade, either as old and new numbers or as a plain availability
 * text, and animates it when the rank rises. Init fills in the item and decides through ShowAnim
 * whether it takes part in the animation. The window then calls StartAnimTweenIn, may call Init
 * again while the item is large, and finishes with StartAnimTweenOut. Both halves run on a Pulse,
 * which remembers the resting size of each container.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>One thing that a higher rank brings a guild.</summary>
public sealed class GuildUpgradeItem : SceneNodeExt
{
    private readonly Pulse _pulse = new();

    // From the blueprint.
    private LabelWidget StatName = null!, PrevValue_TF = null!, NewValue_TF = null!, Available_TF = null!;
    private SceneItem Arrow = null!, ValueContainer = null!, NoValueContainer = null!;
    private float ScaleMult = 1.2f, AnimDurationTo = 0.15f, AnimDurationOut = 0.15f;
    private Ease EaseIn = Ease.OutQuad, EaseOut = Ease.InQuad;

    private GuildUpgradeData Data = null!;
    private Color? initialTextColor;

    /// <summary>Whether the next rank changes the value.</summary>
    public bool ShowAnim { get; private set; }

    /// <param name="disable">The guild has it already.</param>
    public void Init(GuildUpgradeData data, bool disable)
    {
        // The label's first colour stands for news. It is read once, because the last line of Init
        // may paint the same label white.
        var news = initialTextColor ??= Available_TF.Color;
        Data = data;
        Localization.Localize(StatName, "#guild_upgrade_window_" + data.Type.ToString().ToLowerInvariant());
        if (data.HaveNumberValue)
        {
            // An unchanged number is shown alone in white, without the old value and the arrow.
            ShowAnim = data.PrevValue != data.NewValue;
            Arrow.SetActive(ShowAnim);
            PrevValue_TF.Owner.SetActive(ShowAnim);
            PrevValue_TF.Text = Text(data.PrevValue);
            NewValue_TF.Text = Text(data.NewValue);
            NewValue_TF.Color = ShowAnim ? news : Color.White;
        }
        else
        {
            // Without numbers to compare, whatever the guild does not have yet counts as a change.
            ShowAnim = !disable;
        }
        ValueContainer.SetActive(data.HaveNumberValue);
        NoValueContainer.SetActive(!data.HaveNumberValue);
        Available_TF.Color = disable ? Color.White : news;
    }

    public void StartAnimTweenIn(Action? onComplete)
    {
        if (Data.NewValue != Data.PrevValue)
            _pulse.Start(Shown, ScaleMult, AnimDurationTo, EaseIn, onComplete);
    }

    public void StartAnimTweenOut(Action? onComplete) => _pulse.Start(Shown, 1, AnimDurationOut, EaseOut, onComplete);

    /// <summary>
    /// Follows the container that Init switched on last, so Init must run before the animation.
    /// </summary>
    private Transform Shown => (ValueContainer.ActiveSelf ? ValueContainer : NoValueContainer).Transform;

    private static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Lets items swell and shrink back, one half at a time.</summary>
internal sealed class Pulse
{
    /// <summary>
    /// Per target, as an item may swell in either of its two containers.
    /// </summary>
    private readonly Dictionary<Transform, Vector3> _resting = [];
    private Tween? _half;

    /// <param name="factor">Of the size in which the item was first seen.</param>
    public void Start(Transform target, float factor, float time, Ease ease, Action? onComplete)
    {
        // Ends the running half at its final size first. One Pulse drives one half at a time, so
        // starting on another target also ends the previous one.
        _half?.Kill(complete: true);
        if (!_resting.TryGetValue(target, out var scale))
            _resting[target] = scale = target.LocalScale;
        // The factor applies to the resting size and not to the current one. From 0.8, a factor of
        // 1.2 leads to 0.96, and a factor of 1 leads back to 0.8.
        _half = Tween.Scale(target, scale * factor, time).SetEase(ease).OnComplete(() => onComplete?.Invoke());
    }
}
