/*
 * Fills the window for one of three guild events, fades it in, makes the emblem pop, and keeps its
 * buttons off until that has run. Callers enter through the static method, which stores the
 * callback and icon name on the single instance, starts the animation and then asks the window
 * manager to show the window. Show builds the badge from the stored icon name. The animation goes
 * on in delayed callbacks, so a counter tells a late callback whether its show is still the
 * current one.
 */
using System.Numerics;
using Tactorix.Assets.Sounds;
using Tactorix.Config.Texts;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds.Screens;

public enum CongratulationsGuildWindowState
{
    Create = 0,
    Join = 1,
    UpLevel = 2,
}

/// <summary>Celebrates a guild that was founded, joined or has risen a rank. It can be closed once its badge has appeared.</summary>
public sealed class CongratulationsGuildWindow : WindowScriptCore<CongratulationsGuildWindow>
{
    // From the blueprint.
    private Widget bgWidget = null!;
    private ChangeStateButton BGButton = null!, CentralButton = null!;
    private SceneItem GuildIconContainer = null!;
    private LabelWidget Title_TF = null!, Descr_TF = null!;
    private Panel statePanel = null!;
    private string MusicName = "int_new_level";
    /// <summary>
    /// The emblem grows from zero to emblemScaleMod and then settles at 1. With 1.2 it overshoots
    /// by a fifth; with the default of 1 the second tween has nothing left to change.
    /// </summary>
    private float allEmblemTweensDelay, emblemScaleMod = 1;
    private TweenSettings bgTween = new(), emblemTweenAlpha = new(), emblemTweenPosition = new(), emblemTweenScale = new();

    private string guildIcon = "";
    private Action? _onClose;
    /// <summary>
    /// Number of the latest show. Each delayed step keeps the number it started with and gives up
    /// when the two differ.
    /// </summary>
    private int _shows;

    public static void ShowCongratulationsGuildWindow(CongratulationsGuildWindowState state, GuildData guild, Action? onClose)
    {
        var window = instance;
        window.Title_TF.Owner.SetActive(false);
        var key = state switch
        {
            CongratulationsGuildWindowState.Create => "#create_guild_window_",
            CongratulationsGuildWindowState.Join => "#joined_guild_window_",
            _ => "#uplevel_guild_window_",
        };
        Localization.Localize(window.Title_TF, key + "title");
        Localization.Localize(window.Descr_TF, key + "descr");
        window._onClose = onClose;
        // Show reads this field to build the badge, so it has to be set before the window is asked
        // to show.
        window.guildIcon = guild.icon;
        AttributeModule.SetLastSeenGuildState();
        window.AnimateEmblem(() => window.SetButtonsEnabled(true));
        WindowManager.ShowWindow(NAME, () =>
        {
            SoundManager.Instance.Live()?.Play(window.MusicName, SoundManager.SoundType.UiSound, Priority.Normal, 1);
            window.Title_TF.Owner.SetActive(true);
        }, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        GuildBadgesLoader.ShowBadge(guildIcon, GuildIconContainer);
        base.Show(onAnimation, onHideAction);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(bgWidget.Owner, Close);
        ButtonEventListener.AddFunctionToButton(CentralButton, Close);
    }

    private void Close()
    {
        // The callback is taken out of the field before it runs, so a second tap finds null and
        // can't run it again.
        var onClose = _onClose;
        _onClose = null;
        onClose?.Invoke();
        WindowManager.HideWindow(NAME);
    }

    private void SetButtonsEnabled(bool enabled)
    {
        CentralButton.SetEnabled(enabled);
        BGButton.SetEnabled(enabled);
    }

    private void AnimateEmblem(Action onComplete)
    {
        var (show, emblem) = (++_shows, statePanel.Transform);
        bgWidget.Alpha = statePanel.Alpha = 0;
        emblem.LocalScale = Vector3.Zero;
        SetButtonsEnabled(false);
        statePanel.Owner.SetActive(true);
        var scale = emblemTweenScale;
        // The longest of the tweens decides the wait. The scale runs twice after a single delay,
        // hence the subtraction: if AllDuration is delay plus time, a delay of 0.2 and a time of
        // 0.3 give 2 * 0.5 - 0.2 = 0.8, which is 0.2 + 0.3 + 0.3.
        var duration = allEmblemTweensDelay + new[]
        {
            bgTween.AllDuration, emblemTweenAlpha.AllDuration, emblemTweenPosition.AllDuration, 2 * scale.AllDuration - scale.delay,
        }.Max();
        Tween.Float(() => bgWidget.Alpha, alpha => bgWidget.Alpha = alpha, 1, bgTween.time)
            .SetEase(bgTween.ease)
            .SetDelay(bgTween.delay)
            .SetTarget(this);
        statePanel.FadeTo(1, emblemTweenAlpha.time).SetEase(emblemTweenAlpha.ease).SetDelay(emblemTweenAlpha.delay);
        Initializer.WaitForProcedure(allEmblemTweensDelay, () =>
        {
            // The window may be gone or shown again by now. An old callback would otherwise scale
            // the new emblem or enable the buttons too early.
            if (this == null || show != _shows)
                return;
            new Sequence().AppendInterval(scale.delay)
                .Append(Tween.Scale(emblem, Vector3.One * emblemScaleMod, scale.time).SetEase(scale.ease))
                .Append(Tween.Scale(emblem, Vector3.One, scale.time).SetEase(scale.ease));
            Initializer.WaitForProcedure(duration, () =>
            {
                if (this != null && show == _shows)
                    onComplete();
            });
        });
    }
}
