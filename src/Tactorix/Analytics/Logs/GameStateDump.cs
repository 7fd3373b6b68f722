/*
 * Builds the description that ExceptionsHandler puts into a client error report. Outside a match
 * it lists the active windows; in a match it gives the phase, army and hand, and in the battle
 * phase also the enemy's army. A null result stops the report.
 */
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Analytics.Logs;

/// <summary>Says in a line where the player was when an error occurred.</summary>
internal static class GameStateDump
{
    /// <summary>Null in a match that has no turns yet.</summary>
    public static string? Describe()
    {
        if (Locator.GetService<IBattleController>() is not { } battles || !battles.IsInMatch())
            return "windows: " + string.Concat(ActiveWindows());
        if (battles.GetCurrentMatch()?.GetTurnController() is not { } turns)
            return null;
        // An empty text is not null, so the caller still sends its report when no phase is
        // running.
        if (turns.GetCurrentPhase() is not { } phase)
            return "";
        var player = phase.GetPlayerController()?.GetParticipant();
        var text = $"CurPhase: {phase.PhaseType} | Army: {Units(player?.GetArmy().Values)}| Hand: {Units(player?.GetHand().Values)}";
        return phase.PhaseType == PhaseType.Battle
            ? $"{text}| Enemy Army: {Units(phase.GetOpponentController()?.GetParticipant().GetArmy().Values)}"
            : text;
    }

    private static IEnumerable<string> ActiveWindows() =>
        SceneItem.FindNode<WindowManager>().Live()?.windows.Where(entry => entry.Value.Owner.ActiveSelf).Select(entry => entry.Key) ?? [];

    /// <summary>
    /// Two units give "(id:7 grade:2),(id:9 grade:1),"; null and an empty collection both give "is
    /// empty".
    /// </summary>
    private static string Units(IEnumerable<IHandMonster>? units) =>
        string.Concat((units ?? []).Select(unit => $"(id:{unit.monsterId} grade:{unit.GetGrade()}),")) is { Length: > 0 } text
            ? text
            : "is empty";
}
