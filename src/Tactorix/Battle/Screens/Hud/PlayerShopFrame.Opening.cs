using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Match;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Hud;

// When the shop opens.
public sealed partial class PlayerShopFrame
{
    /// <summary>Seconds that a player needs to notice that the shop has opened by itself.</summary>
    private const float Reaction = 0.5f;

    private readonly ClickPause _pauseAfterClick = new(seconds: 0.5f);

    private float _openedByItself = float.NegativeInfinity;
    private Routine? _opening;
    private Deferred? _opened; // the battle window's queue waits for it

    /// <summary>The round in which the shop was last opened, by itself or by the player.</summary>
    public int LastOpened { get; private set; }

    private static bool IsBattleShown() =>
        BattlefieldWindow.IsInstantiatedAndShown() && !WindowManager.IsBeingShown(BattlefieldWindow.instance);

    private void OnShop()
    {
        if (_battleController?.GetCurrentMatch() == null || Phase is { PhaseType: PhaseType.Empty } || _pauseAfterClick.Swallows())
            return;
        _pauseAfterClick.Begin(); // a double click is one
        if (!BattleShopWindow.IsOpen)
            ShowShop(force: false);
        else if (Time.RealNow - _openedByItself > Reaction) // otherwise the click was meant to open it
        {
            HideShop();
            StopOpening(); // the player has decided
        }
        UpdateShopButtonEffect();
    }

    private void ShowShopByItself(bool force)
    {
        if (!BattleShopWindow.IsOpen)
            _openedByItself = Time.RealNow;
        ShowShop(force);
    }

    private void ShowShop(bool force)
    {
        if ((_shopLocker != ShopLockLevel.Unlocked && !force) || _participantController == null || _battleController?.IsInMatch() != true
            || BattleShopWindow.IsOpen)
            return;
        LastOpened = Round;
        BattleShopWindow.ShowBattleShopWindow(
            _battleController.GetCurrentMatch()!.GetShop(), _battleController, _participantController, Mode!, () =>
            {
                _startFightButtonActivate?.Invoke(true);
                if (this != null)
                    shopButton.SetChosen(false);
            });
        _startFightButtonActivate?.Invoke(false); // last: a shop that was still closing has just closed
        shopButton.SetChosen(true);
    }

    /// <summary>Opens the shop at once, unless it would cover an open question.</summary>
    private void ShowShopAfterQuestion(bool force)
    {
        if (!TwoButtonWindow.IsInstantiatedAndShown())
        {
            ShowShopByItself(force);
            return;
        }
        StopOpening();
        _opening = Initializer.WaitForCondition(() => !TwoButtonWindow.IsInstantiatedAndShown(), () => ShowShopByItself(force));
    }

    private IPromise ShowShopWhenReady(bool force)
    {
        StopOpening();
        var opened = _opened = new();
        if (!force && Mode?.PauseBeforeStartRound is > 0 and var pause)
            _opening = Initializer.WaitForSeconds(pause, Open);
        else
            Open();
        return opened;

        void Open() => _opening = Initializer.WaitForCondition(IsBattleShown, () =>
        {
            _opening = null;
            _opened = null;
            ShowShopAfterQuestion(force);
            opened.Resolve();
        });
    }

    /// <summary>Also resolves what waits for the shop.</summary>
    public void StopOpening()
    {
        _opening?.Stop();
        _opening = null;
        var opened = _opened;
        _opened = null;
        opened?.Resolve();
    }

    /// <summary>Newcomers learn that the button that begins a campaign fight comes when the shop closes.</summary>
    private void TellOfHiddenStart()
    {
        if (Mode?.modeType == ModeType.PVE && Phase?.PhaseType == PhaseType.Prepare && BattleShopWindow.IsInstantiatedAndShown()
            && _participantController?.GetParticipant() is { } player && player.GetArmy().Count > 0
            && (player.GetArmy().Count >= player.CurrentSlotsCount || player.GetHand().Count == 0 && !CanAffordMore(player)))
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.ShopHidesStart);
    }

    private bool CanAffordMore(IParticipant player) =>
        _battleShopController!.GetAvailableMonsters(_participantController!).Any(offer => offer?.Price <= player.GetCoins());
}
