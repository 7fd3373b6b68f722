namespace Tactorix.Player;

/// <summary>One line of the figures on a player's page.</summary>
public sealed record PlayerStatData(string Icon, string Label, int Value);
