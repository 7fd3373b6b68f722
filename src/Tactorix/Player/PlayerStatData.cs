namespace Tactorix.Player;

/// <summary>One line of the figures on a player's page.</summary>
/// <remarks>Not used yet. For a profile with a list of figures.</remarks>
public sealed record PlayerStatData(string Icon, string Label, int Value);
