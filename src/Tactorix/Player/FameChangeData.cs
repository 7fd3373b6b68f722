namespace Tactorix.Player;

// TODO: a beginning: the result screens ask for the way between the two.

/// <summary>A player's fame before and after a match. Make it before the league module takes over the new one.</summary>
public sealed partial class FameChangeData(int newFame)
{
    public int OldFame { get; } = Locator.GetService<ILeagueModule>()?.leaguePoints ?? 0;

    public int NewFame { get; } = newFame;
}
