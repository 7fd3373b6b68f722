/*
 * Plays a match on the server and loses the game around it twice: once by KillGame, as in a crash,
 * and once by a restart from within. The server process runs on both times, so the match must be
 * found there again. UntilBattle has to come before Match or Coins is read, because both need a
 * running match.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Tools.Matches;

namespace Tactorix.Desktop.Tests;

/// <summary>A match on a server, with all its screens.</summary>
public sealed class ReturnTests : ServedGameTest
{
    private static IMatch? Match => Locator.GetService<IBattleController>()?.GetCurrentMatch();

    private static int Coins => Match!.GetParticipants().GetLocalParticipantController()!.GetParticipant().GetCoins();

    [Fact]
    public void A_game_that_ends_during_a_match_comes_back_to_it()
    {
        StartGame(PlayOnline);
        UntilBattle();
        // The id comes from a call and so gets no name in the tuple; it is read as Item1 below.
        var before = (Match!.GetId(), Coins);

        KillGame();
        StartGame(PlayOnline);
        UntilBattle();
        Assert.Equal(before.Item1, Match!.GetId());
        // The match went on meanwhile, so the coins may have grown.
        Assert.True(Coins >= before.Coins && Coins > 0);

        var lost = Match;
        RestartGame(); // as after an error
        UntilBattle();
        // Same id but another object: the match was built anew, not kept from before the restart.
        Assert.NotSame(lost, Match);
        Assert.Equal(before.Item1, Match!.GetId());
        Assert.Equal(ModeType.Rush, Match.GetModeDataProvider().modeType);
        var faults = File.ReadLines(Path.Combine(Folder, "client", "log.txt")).SkipWhile(line => !line.Contains("Exception")).Take(12).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static void PlayOnline() => QuickMatch.Online(ModeType.Rush);

    /// <summary>
    /// The pattern is false for a missing match or phase too, so this keeps waiting until a real
    /// phase has begun.
    /// </summary>
    private void UntilBattle() =>
        Until(() => BattlefieldWindow.IsInstantiatedAndShown() && Match?.GetTurnController().GetCurrentPhase() is { PhaseType: not PhaseType.Empty });
}
