using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Campaign;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Lobby;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Match.ClientRounds;
using Tactorix.Match.Local;
using Tactorix.Meta.Hub.Home;
using Tactorix.Tools.Matches;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests;

public sealed class LobbyTests : ScreenTest
{
    /// <summary>One after the other, because none may suffer from what came before.</summary>
    [Fact]
    public void The_lobby_leads_into_a_match_or_back_and_the_campaign_needs_none()
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Classic);
        Game.Until(() => BattlefieldWindow.IsInstantiatedAndShown() && !FadeManager.FadeContinues);
        Assert.False(LobbyWindow.IsInstantiatedAndShown());

        var battles = Locator.Require<IBattleController>();
        var match = battles.GetCurrentMatch()!;
        new BattleLauncher().OnStartFight(new NoMatch(), ModeType.Classic); // leads back into the running match
        Game.UntilShown<BattleShopWindow>();
        new AiDecider(match.GetTurnController()).MakeDecision(match.GetShop(), match.GetParticipants().GetLocalParticipantController()!);
        Game.Rest();
        Assert.Same(match, battles.GetCurrentMatch());
        Assert.NotNull(SceneItem.FindNode<BattleUnitAnimator>());

        battles.DisposeOnError();
        battles.GetBattleVisualController().DisposeOnError();
        new BattleLauncher().OnStartFight(new NoMatch(), ModeType.Classic);
        Game.Until(() => MainWindow.IsInstantiatedAndShown() && InfoWindow.IsInstantiatedAndShown());
        Assert.False(LobbyWindow.IsInstantiatedAndShown());
        Assert.False(battles.IsInMatch());

        Game.SeeThrough(until: () => !InfoWindow.IsInstantiatedAndShown());
        var late = new LateMatch();
        new BattleLauncher().OnStartFight(late, ModeType.Classic);
        Game.Until(() => MainWindow.IsInstantiatedAndShown() && InfoWindow.IsInstantiatedAndShown());
        late.Find!();
        Game.Rest(5);
        Assert.False(battles.IsInMatch());
        Assert.Null(battles.GetBattleVisualController().GetBattlefieldVisual());

        WindowManager.ShowWindow(PlayPveWindow.NAME);
        Game.Until(PlayPveWindow.IsInstantiatedAndShown);
        PlayPveWindow.instance.Owner.GetInChildren<PlayPveElement>()!.OnStartLevel();
        Game.Until(BattlefieldWindow.IsInstantiatedAndShown);
        Assert.Equal(ModeType.PVE, battles.GetCurrentMatch()!.GetModeDataProvider().modeType);
    }

    private sealed class NoMatch : IMatchType
    {
        public IPromise<IMatch> CreateMatch(IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded) =>
            new Deferred<IMatch>().Reject();
    }

    /// <summary>A match that is found when the lobby has given up.</summary>
    private sealed class LateMatch : IMatchType
    {
        public Action? Find { get; private set; }

        public IPromise<IMatch> CreateMatch(IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
        {
            var found = new Deferred<IMatch>();
            Find = () => new LocalServerMatchType().CreateMatch(battleController, visualController, modeId, ignoreLockIfNeeded).Done(match => found.Resolve(match));
            return found;
        }
    }
}
