/*
 * Plays a league drop in two stages: the previous badge shakes alone, then the current one takes
 * its place while the tape and the buttons slide in. ShowLeagueDownWindow stores both leagues and
 * the callback before it asks for the window, because Show draws the old league and
 * AnimateElements, passed along as the show callback, later draws the new one. The three buttons
 * share Leave, which accepts one press per showing and ends in Close.
 */
using System.Numerics;
using Tactorix.Economy.Shop;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>A drop to a lower league: the old badge shakes and turns into the new one, then come the ways to get back up.</summary>
public sealed class LeagueDownWindow : WindowScriptCore<LeagueDownWindow>
{
    private const float TWEEN_DURATION = 0.3f;
    /// <summary>
    /// The badge swap waits a hundredth of a second longer than the shake, so the shake has run its
    /// course by then. ShakeLength is an angle in radians: 1000 is about 159 full turns within 0.7
    /// seconds.
    /// </summary>
    private const float ShakeSeconds = 0.7f, AfterShake = 0.71f, ShakeLength = 1000;
    private const float UntilOtherScreenStands = 1;

    /// <summary>
    /// Start positions relative to the rest places: the buttons come from Y - 230, the tape from Y
    /// + 170.
    /// </summary>
    private static readonly Vector3 TWEEN_BUTTONS_Y_OFFSET = new(0, -230, 0), TWEEN_TAPE_Y_OFFSET = new(0, 170, 0);
    private static readonly Vector3 PuffPlace = new(0, -117, -5);

    // From the blueprint.
    private Transform topTape = null!, leagueDownContainer = null!, buttonsContainer = null!;
    private SceneItem leagueIconEffect = null!;
    private SceneItem metaButton = null!, bankButton = null!, closeButton = null!;

    private int prevLeague, curLeague;
    private Vector3 tapePosition, buttonsPosition;
    private Action? onHide;
    private bool _isLeaving;

    /// <param name="onHide">Runs once, when one of the three buttons has closed the window.</param>
    public static void ShowLeagueDownWindow(int prevLeague, int curLeague, Action? onHide)
    {
        var window = instance;
        window.prevLeague = prevLeague;
        window.curLeague = curLeague;
        window.onHide = onHide;
        WindowManager.ShowWindow(NAME, window.AnimateElements, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        // Leave sets this flag and nothing else clears it, so without the reset the buttons would
        // stay dead on the next showing.
        _isLeaving = false;
        CreateEmblem(prevLeague);
        ShowAftermath(false);
        base.Show(onAnimation);
    }

    public void CreateEmblem(int league) => LeagueEmblem.Show(leagueDownContainer, LeagueDataHelper.GetLeague(league));

    public void Close()
    {
        WindowManager.HideWindow(NAME);
        onHide?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The rest places are read once, before SlideIn moves the blocks; read later, a
        // half-finished slide could be taken for the rest place.
        tapePosition = topTape.LocalPosition;
        buttonsPosition = buttonsContainer.LocalPosition;
        ButtonEventListener.AddFunctionToButton(metaButton, () => Leave(UntilOtherScreenStands, () => WindowSwitcher.GoToMeta()));
        ButtonEventListener.AddFunctionToButton(bankButton, () =>
            Leave(UntilOtherScreenStands, () => WindowSwitcher.GoToBank(BankVisualUtils.Page.Gems)));
        ButtonEventListener.AddFunctionToButton(closeButton, () => Leave(0, null));
    }

    private static void SlideIn(Transform block, Vector3 rest, Vector3 offset)
    {
        block.LocalPosition = rest + offset;
        Tween.LocalMove(block, rest, TWEEN_DURATION);
    }

    private void AnimateElements()
    {
        // The shake circles around this place, up to 10 units sideways and 4 up and down, so it
        // must be known to undo the shake.
        var rest = leagueDownContainer.LocalPosition;
        var shake = Tween.Float(
            () => 0, x => leagueDownContainer.LocalPosition = rest + new Vector3(10 * MathF.Sin(x), 4 * MathF.Cos(x), 0),
            ShakeLength, ShakeSeconds)
            .SetTarget(this);
        Initializer.WaitForProcedure(AfterShake, () =>
        {
            // The window may have been destroyed during the wait.
            if (this == null)
                return;
            shake.Kill();
            // The shake does not end at rest: at x = 1000 the offset is about (8.3, 2.2), which
            // would otherwise remain.
            leagueDownContainer.LocalPosition = rest;
            CreateEmblem(curLeague);
            EffectCreator.CreateEffect("ATTACK_BLACK_POISON_Effect", leagueDownContainer.Owner, PuffPlace, lifeTime: 1);
            ShowAftermath(true);
            SlideIn(topTape, tapePosition, TWEEN_TAPE_Y_OFFSET);
            SlideIn(buttonsContainer, buttonsPosition, TWEEN_BUTTONS_Y_OFFSET);
            ButtonListener.SetAllButtonsInteractive(true);
        });
    }

    private void ShowAftermath(bool isShown)
    {
        topTape.Owner.SetActive(isShown);
        buttonsContainer.Owner.SetActive(isShown);
        leagueIconEffect.SetActive(isShown);
    }

    private void Leave(float delay, Action? openOther)
    {
        // The window stays for a second after the first press, and a second press would open
        // another screen and run onHide again.
        if (_isLeaving)
            return;
        _isLeaving = true;
        openOther?.Invoke();
        Initializer.WaitForProcedure(delay, () => this.Live()?.Close());
    }
}
