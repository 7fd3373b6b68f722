using System.Numerics;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Hand;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Meta.Results.Matches;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Players;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Tools.Matches;

/// <summary>Plays a match with the mouse alone: buys, places, and acts like an impatient person.</summary>
/// <param name="hasty">Clicks anywhere, twice, and drags through the changes of phases.</param>
/// <param name="helped">
/// A computer player sometimes acts for the script, also during its drags. This leads to late rounds and victories.
/// </param>
/// <param name="rich">The help also brings coins.</param>
/// <param name="skilled">The help is as strong as the server's computer players, and prepares alone.</param>
internal sealed class ClickingPlayer(ScriptedInput hand, int seed, bool hasty, bool helped = false, bool rich = false, bool skilled = false)
{
    private const int HelpEvery = 60, SkilledHelpEvery = 10; // frames
    private const int Purse = 20, RichFrom = 6; // a round late enough for the others to grow, too

    private readonly Random _random = new(seed);
    private int _rest;
    private bool _isDeclining;

    /// <summary>Called in each frame.</summary>
    public void Play()
    {
        if (helped && _random.Next(skilled ? SkilledHelpEvery : HelpEvery) == 0)
            Help();
        if (TapThroughResults() || DeclineToLeave() || skilled || !hand.IsIdle || _rest-- > 0
            || !BattlefieldWindow.IsInstantiatedAndShown() || Locator.GetService<IBattleController>()?.GetCurrentMatch() is not { } match)
            return;
        _rest = _random.Next(hasty ? 6 : 12);
        if (match.GetParticipants().GetLocalParticipantController() is not { } me || Board is not { } board)
            return;
        if (hasty && _random.Next(3) == 0)
            ActHastily(board);
        else if (match.GetTurnController().GetCurrentPhase() is { PhaseType: PhaseType.Prepare })
            Prepare(me, board);
    }

    /// <summary>One of the windows that follow a match.</summary>
    public static bool IsResultShown => MultichestWindow.IsInstantiatedAndShown() || MatchCompletedWindow.IsInstantiatedAndShown()
        || LevelCompletedWindow.IsInstantiatedAndShown() || LeagueUpWindow.IsInstantiatedAndShown();

    /// <summary>Drags the first friend who waits on the bench to a cell, if there is one.</summary>
    public static bool Seat(ScriptedInput hand, BattlePosition cell)
    {
        if (Board is not { } board || Hand.Live()?.CellElements.Find(place => place.HaveMonster).Live() is not { } waiting)
            return false;
        hand.Drag(OnScreen(waiting.Monster!.center), OnScreen(board.GetCellPosition(cell)));
        return true;
    }

    private static IBattlefieldVisual? Board => Locator.GetService<IBattleController>()?.GetBattleVisualController().GetBattlefieldVisual();

    private static HandVisualController? Hand => Board?.GetHandController() as HandVisualController;

    private static Vector2 OnScreen(Vector3 place)
    {
        var at = Locator.Require<IBattleObjectEssentials>().GetCameraProvider().battle3DCamera.WorldToScreen(place);
        return new(at.X, at.Y);
    }

    /// <summary>The cards after the match have one button at a time: open all, then go on.</summary>
    private static Vector2? CardsButton() => !MultichestWindow.IsInstantiatedAndShown() ? null
        : MultichestWindow.instance.GetInChildren<CNVSButtonListener>().Live() is { } button ? ServedGame.PlaceOf(button.Owner)
        : Vector2.One;

    /// <summary>Each result goes on at a tap beside its buttons.</summary>
    private bool TapThroughResults()
    {
        if (!IsResultShown)
            return false;
        if (hand.IsIdle && _rest-- <= 0)
        {
            _rest = HelpEvery;
            hand.Click(CardsButton() ?? Vector2.One);
        }
        return true;
    }

    /// <summary>The script never leaves a match: it closes windows that offer that by a click beside them.</summary>
    private bool DeclineToLeave()
    {
        _isDeclining &= !hand.IsIdle;
        if (!_isDeclining && (BattleSettingsWindow.IsInstantiatedAndShown() || Locator.GetService<IWarnings>() is { IsShown: true }))
        {
            _isDeclining = true;
            hand.Interrupt(Vector2.One);
            hand.Click(Vector2.One);
        }
        return _isDeclining;
    }

    private void Help()
    {
        if (!skilled && !BattleShopWindow.IsInstantiatedAndShown()
            || Locator.GetService<IBattleController>()?.GetCurrentMatch() is not { } match
            || match.GetTurnController().GetCurrentPhase() is not { PhaseType: PhaseType.Prepare } phase
            || phase.GetTimer()?.GetTimeLeft() is not > 1 || match.GetParticipants().GetLocalParticipantController() is not { } me)
            return;
        if (skilled)
        {
            new HouseWits(match).Prepare();
            return;
        }
        if (rich && match is ServerMatch { MatchSide: var side } && me.GetParticipant().GetCoins() < Purse
            && match.GetTurnController().GetCurrentRound()?.GetRoundNumber() >= RichFrom)
            side.AddCoins(Purse);
        new AiDecider(match.GetTurnController()).MakeDecision(match.GetShop(), me);
        if (!me.HasPlacesInHand)
            me.SellMonster(me.GetParticipant().GetHand().Values.MinBy(monster => monster.GetBattleMight())!);
    }

    private void Prepare(IParticipantController me, IBattlefieldVisual board)
    {
        var player = me.GetParticipant();
        if (player.GetArmy().Count < player.CurrentSlotsCount && Hand.Live()?.CellElements.Exists(cell => cell.HaveMonster) == true)
        {
            var free = new BattlePosition(_random.Next(4), _random.Next(4));
            if (!player.GetArmy().ContainsKey(free))
                Seat(hand, free);
            return;
        }
        if (player.GetArmy().Count > 0 && _random.Next(8) == 0) // thinks again, and doesn't always mind the line
        {
            var from = player.GetArmy().Keys.ElementAt(_random.Next(player.GetArmy().Count));
            hand.Drag(OnScreen(board.GetCellPosition(from)), OnScreen(board.GetCellPosition(new(_random.Next(6), _random.Next(4)))));
            return;
        }
        if (!BattleShopWindow.IsInstantiatedAndShown())
        {
            hand.Click(BattlefieldWindow.instance.shopFrame.shopButton.Transform);
            return;
        }
        var offers = BattleShopWindow.instance.ShopMonsters.Where(offer => offer.Owner.ActiveInHierarchy).ToList();
        if (player.GetCoins() > 0 && offers.Count > 0)
            hand.Click((offers.Find(offer => IsCopy(offer, player)).Live() ?? offers[_random.Next(offers.Count)]).Transform);
        if (player.GetCoins() >= me.CurrentSlotPrice)
            hand.Click(BattlefieldWindow.instance.playerSquad.buySlotButtonListener.Transform);
    }

    private static bool IsCopy(ShopMonsterVisual offer, IParticipant player) =>
        player.GetArmy().Values.Concat(player.GetHand().Values).Any(own => own.monsterId == offer.Data?.Monster.monsterId);

    private void ActHastily(IBattlefieldVisual board)
    {
        var (one, other) = (Anywhere(board), Anywhere(board));
        switch (_random.Next(6))
        {
            case 0:
                hand.Drag(one, other, _random.Next(1, 90));
                break;
            case 1:
                hand.Click(one);
                hand.Click(one);
                break;
            case 2:
                hand.Click(BattlefieldWindow.instance.shopFrame.shopButton.Transform);
                break;
            case 3 when BattleShopWindow.IsInstantiatedAndShown():
                hand.Click(BattleShopWindow.instance.refreshButton.Transform);
                hand.Click(BattleShopWindow.instance.lockButton.Transform);
                break;
            case 4:
                hand.Press(Key.Escape);
                break;
            default:
                hand.Click(one);
                break;
        }
    }

    /// <summary>A cell of the board or of the hand, or any place on the screen.</summary>
    private Vector2 Anywhere(IBattlefieldVisual board) => _random.Next(3) switch
    {
        0 => OnScreen(board.GetCellPosition(new(_random.Next(8), _random.Next(4)))),
        1 when Hand.Live() is { } hand => OnScreen(hand.GetCellPos(_random.Next(hand.CellElements.Count))),
        _ => new(_random.Next(Screen.Width), _random.Next(Screen.Height)),
    };
}
