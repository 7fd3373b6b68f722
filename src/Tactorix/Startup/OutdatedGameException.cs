namespace Tactorix.Startup;

/// <summary>A later version of the game has kept its players in this file. They stay as they are.</summary>
public sealed class OutdatedGameException(string file)
    : Exception($"{file} comes from a later version of the game. Please update this one and start it again: nothing is lost.");
