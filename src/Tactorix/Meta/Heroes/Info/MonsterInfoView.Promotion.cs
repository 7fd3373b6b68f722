/*
 * Shows the price of a promotion and the plates around its button, and turns a long press into a
 * series of promotions. InitPromoteButton hands clicks and presses to the caller's handlers, and
 * AutoPromote starts a routine that waits and then calls the click handler again and again. Two
 * flags steer this: one keeps the series going, the other keeps the end of such a press from
 * reaching the handlers. OnPromoteRelease clears both and stops the routine, whether a new press,
 * the release of the pointer or the closing of the view calls it.
 */
using System.Collections;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Heroes.Info;

// The button that seasons, and the three plates that take its place. Held down, it seasons again and again.
public sealed partial class MonsterInfoView
{
    // From the blueprint.
    private MonsterPromoteBar _promoteBar = null!;
    private CNVSButtonListener _promoteButton = null!, _lockedByLeagueButton = null!;
    private DefaultButtonComponent _promoteButtonDefaultComponent = null!;
    private CanvasImage _promoteSprite = null!;
    private CanvasText _promotePriceLabel = null!, _monsterLockedLabel = null!, _requiredLeagueLabel = null!;
    private SceneItem _promoteButtonSouls = null!, _promoteButtonResource = null!;
    private SceneItem _promoteLockedContainer = null!, _maxPromoteContainer = null!,
        _promoteLockedByRankContainer = null!, _promoteContainer = null!;

    private Action<bool>? _onPromoteClick;
    private Routine? _autoPromoteCor;
    private bool _isAutoPromoteState; // a series is wanted
    private bool _wasAutoPromoteState; // a series has taken over this press, whose end is no click then

    public void InitPromoteButton(Action<bool> onPromoteClick, Action<bool> onPromoteHold)
    {
        _onPromoteClick = onPromoteClick;
        // A single click passes false, while each step of a series passes true through the same
        // handler.
        ButtonEventListener.SetFunctionToButton(_promoteButton, () => UnlessAutomatic(onPromoteClick, false));
        ButtonEventListener.AddPressFunctionToButton(_promoteButton, isPressed => UnlessAutomatic(onPromoteHold, isPressed));
        ButtonEventListener.SetFunctionToButton(_lockedByLeagueButton, () => FlyText.ShowNotice("#promote_get_next_league"));

        // The flag is read when the event arrives. The end of a short press therefore still
        // reaches the handlers, but once a series has begun both stay silent until
        // OnPromoteRelease clears the flag.
        void UnlessAutomatic(Action<bool> handler, bool argument)
        {
            if (!_wasAutoPromoteState)
                handler(argument);
        }
    }

    public void InitPromoteBar(MonsterData monster, bool monsterIdChanged)
    {
        _promoteBar.Init(monster, disableFade: false, monsterIdChanged);
        _promoteBar.UpdateFoilEffect(monster);
    }

    public void UpdatePromoteButton(MonsterData monster, bool availableToActions)
    {
        Localization.Localize(
            _monsterLockedLabel, !monster.Unlocked ? monster.UnlockText : availableToActions ? "#monster_info_locked_summon_stars" : "");
        var price = monster.PromotePrice;
        // An empty price is free too, because All is true when there are no entries. That is why
        // Keys.Last below has at least one key to return.
        var isFree = price.Values.All(amount => amount < 1);
        _promoteSprite.Owner.SetActive(!isFree);
        // One icon stands for the whole price, that of its last entry, while the label joins all
        // the amounts: 100 and 5 give "100 5".
        if (!isFree)
            _promoteSprite.Sprite = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(price.Keys.Last()));
        Localization.Localize(_promotePriceLabel, isFree ? "#bank_price_free" : string.Join(' ', price.Values));
        _promoteButtonDefaultComponent.SetBgState(
            monster.HasSoulsToPromote() ? BackgroundButtonStates.Yellow : BackgroundButtonStates.Green);
        // One part of the price that the player can't pay is enough to change the colour.
        _promoteButtonDefaultComponent.SetNotEnoughColor(
            !price.All(part => UserResourceModule.instance.IsEnoughResource(part.Key, part.Value)));
        _promoteButtonSouls.SetActive(!monster.HasSoulsToPromote());
        _promoteButtonResource.SetActive(monster.HasSoulsToPromote());
    }

    public void SetPromoteLockedContainerState(bool on) => _promoteLockedContainer.SetActive(on);

    public void SetMaxPromoteContainerState(bool on) => _maxPromoteContainer.SetActive(on);

    /// <param name="requiredLeague">Null hides it.</param>
    public void SetPromoteLockedByRankContainerState(ILeague? requiredLeague)
    {
        _promoteLockedByRankContainer.SetActive(requiredLeague != null);
        if (requiredLeague != null)
            Localization.Localize(_requiredLeagueLabel, requiredLeague.GetDescription());
    }

    public void SetPromoteContainerState(bool on) => _promoteContainer.SetActive(on);

    /// <summary>
    /// Passing false lets the routine end at its next check. It leaves _wasAutoPromoteState set, so
    /// that letting go afterwards is still not taken for a click.
    /// </summary>
    public void SetAutoPromoteState(bool on) => _isAutoPromoteState = on;

    public void AutoPromote(MonsterData monster, bool isPressed)
    {
        // The earlier routine is stopped before a new one starts, so that two series can't run
        // side by side. When isPressed is false, this is all that happens.
        OnPromoteRelease();
        if (isPressed)
            _autoPromoteCor = RunRoutine(WaitForAutoPromote(monster));
    }

    // Late, so that the button has seen the release first.
    protected override void OnLateFrame()
    {
        // This asks the pointer and not the button, so a release beside the button ends the series
        // too.
        if (Input.PrimaryUp)
            OnPromoteRelease();
    }

    private IEnumerator WaitForAutoPromote(MonsterData monster)
    {
        _isAutoPromoteState = true;
        yield return Wait.Seconds(Constants.auto_promote_start_time);
        _wasAutoPromoteState = true;
        // Both conditions are asked again before each step, because the step before may have used
        // up the souls or changed the state.
        while (_isAutoPromoteState && monster.CanPromoteAndHasSouls())
        {
            _onPromoteClick!(true);
            // The constant is a number of steps per second: 5 would give a pause of 0.2 seconds.
            // The 1f keeps the fraction even if the constant is a whole number.
            yield return Wait.Seconds(1f / Constants.promote_series_max);
        }
    }

    private void OnPromoteRelease()
    {
        _isAutoPromoteState = _wasAutoPromoteState = false;
        StopRoutine(_autoPromoteCor);
        _autoPromoteCor = null;
    }
}
