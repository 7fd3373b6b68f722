using Tactorix.Config.GameConstants;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The speed of the game's fights, a game constant.</summary>
public sealed class ConfigTimescaleProvider : IBattleTimescaleProvider
{
    private readonly float _timescale = Math.Clamp(Constants.fightCustomTimescale, 0.5f, 2f);

    public float GetCustomTimescale() => _timescale;
}

public sealed class DummyTimescaleProvider : IBattleTimescaleProvider
{
    public float GetCustomTimescale() => 1;
}
