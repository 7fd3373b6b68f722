using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>A board with real time and unseeded random numbers, without a visual or a might boost.</summary>
/// <remarks>Not used yet. For trying a fight out without a match.</remarks>
public sealed class TestFieldDataProvider : IFieldDataProvider
{
    private ITimeProvider? _timeProvider;

    public ITimeProvider GetTimeProvider() => _timeProvider ??= new LocalTimeProvider(new TestModeDataProvider());

    public IRandomProvider GetRandom() => new DefaultRandomProvider();

    public IBattlefieldVisual? GetVisual() => null;

    public IMightBoostHandler GetBoostHandler() => new ConfigMightBoostHandler();
}
