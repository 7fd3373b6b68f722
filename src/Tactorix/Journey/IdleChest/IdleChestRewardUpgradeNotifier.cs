/*
 * Shows by how much the gold and experience per minute have changed since the last look.
 * IdleChestRewardUpgradeNotifier keeps the rates it last saw; TryShowNotification writes the
 * differences into two IdleChestRewardFlyText nodes, which rise and fade. Init has to run before
 * that, since it supplies the controller, the localization and the first rates to compare with.
 * Timing, easing and height come from the shared IdleChestRewardFlyTextSettings.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Journey.IdleChest;

/// <summary>
/// Lets the gain in gold and experience per minute rise from the basket, when the player has reached a cell that pays more.
/// </summary>
public sealed class IdleChestRewardUpgradeNotifier : SceneNode
{
    // From the blueprint.
    private IdleChestRewardFlyText _goldFlyText = null!, _expFlyText = null!;
    private IdleChestRewardFlyTextSettings _settings = null!;

    private IIdleChestController _controller = null!;
    private ILocalizationService _localization = null!;
    private float _lastGpm, _lastXpm;
    private IPromise? _preview;

    public void Init(IIdleChestController controller, ILocalizationService localization)
    {
        _controller = controller;
        _localization = localization;
        // Starts from the controller's last rates, not its current ones, so a rise that came
        // before Init still shows up in the first notification.
        _lastGpm = controller.GetLastGoldPerMinute();
        _lastXpm = controller.GetLastExpPerMinute();
    }

    /// <returns>Resolves when the texts have faded; at once when none is shown.</returns>
    public IPromise TryShowNotification(bool needAnimate)
    {
        var goldGain = _controller.GetGoldPerMinute() - _lastGpm;
        var expGain = _controller.GetExpPerMinute() - _lastXpm;
        _goldFlyText.SetText(TextOf(goldGain));
        _expFlyText.SetText(TextOf(expGain));
        // Stored even when nothing is animated, so a skipped gain is not shown later. With 10
        // stored and 12 now the gain is 2; the next call finds 0 unless the rate has moved again.
        _lastGpm = _controller.GetGoldPerMinute();
        _lastXpm = _controller.GetExpPerMinute();
        return needAnimate ? Animate(goldGain != 0, expGain != 0) : Steps.None;
    }

    /// <summary>Plays both texts, unless they are playing for a preview already.</summary>
    public void Preview()
    {
        if (_preview == null || !BaseDeferred.IsPending(_preview))
            _preview = Animate(gold: true, exp: true);
    }

    private string TextOf(float gain) =>
        _localization.Localize("#idle_chest_reward_upgrade_flytext").Replace("%val%", _localization.FloatToString(gain));

    private IPromise Animate(bool gold, bool exp)
    {
        var goldFlight = gold ? _goldFlyText.Animate(_settings, 0) : Steps.None;
        // When both play, experience starts later and runs on the same settings, so its promise
        // covers the gold text too.
        return exp ? _expFlyText.Animate(_settings, gold ? _settings.NextFlyTextDelay : 0) : goldFlight;
    }
}

public sealed class IdleChestRewardFlyText : SceneNode
{
    // From the blueprint.
    private CanvasGroup _canvasGroup = null!;
    private CanvasText _label = null!;

    private Tween? _sequence;

    public void SetText(string text) => Localization.Localize(_label, text);

    public IPromise Animate(IdleChestRewardFlyTextSettings settings, float delay)
    {
        // A flight still under way would go on driving the same alpha and position as the new one.
        _sequence?.Kill();
        Transform.LocalPosition = Transform.LocalPosition with { Y = 0 };
        _canvasGroup.Alpha = 0;
        // With the default settings and no delay, the text fades in until 0.5 s, fades out from 1
        // s to 1.5 s and climbs to 70 until 2 s; a delay of 1 shifts all of it by a second.
        _sequence = new Sequence()
            .Insert(delay, Fade(1, settings.FadeTime).SetEase(settings.FadeEaseIn))
            .Insert(delay, Tween.LocalMoveY(Transform, settings.YPos, settings.MoveTime).SetEase(settings.MoveEase))
            .Insert(delay + settings.FadeDelay, Fade(0, settings.FadeTime).SetEase(settings.FadeEaseOut))
            .SetTarget(this);
        return _sequence.Finished();
    }

    private Tween Fade(float end, float time) => Tween.Float(() => _canvasGroup.Alpha, alpha => _canvasGroup.Alpha = alpha, end, time);
}

/// <summary>Seconds and canvas units.</summary>
public sealed class IdleChestRewardFlyTextSettings : SettingsAsset
{
    public Ease MoveEase { get; set; } = Ease.InQuad;

    public float MoveTime { get; set; } = 2;

    public float YPos { get; set; } = 70;

    public Ease FadeEaseIn { get; set; } = Ease.InQuad;

    public Ease FadeEaseOut { get; set; } = Ease.OutQuad;

    public float FadeTime { get; set; } = 0.5f;

    public float FadeDelay { get; set; } = 1;

    public float NextFlyTextDelay { get; set; } = 1;
}
