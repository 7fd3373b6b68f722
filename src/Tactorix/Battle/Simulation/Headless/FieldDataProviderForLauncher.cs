/*
 * Holds the services that a computed board asks for: seeded random numbers, a clock, a visual that
 * draws nothing and the might boost. The getters return the same objects on each call, so the
 * board and the animators of its units share one clock.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>The services of a computed board. Without a boost handler might gives no boost.</summary>
public sealed class FieldDataProviderForLauncher : IFieldDataProvider
{
    private readonly SeedRandomProvider _random = new();
    private readonly TimeProviderForLauncher _timeProvider = new();
    private readonly BattlefieldVisualForLauncher _visual;
    private readonly IMightBoostHandler? _mightBoostHandler;

    public FieldDataProviderForLauncher(
        int randomSeed, IMightBoostHandler? boostHandler, IModeDataProvider? mode = null, ITurnController? turnController = null)
    {
        // Done before a getter can hand out the generator, so the first draw of the fight already
        // follows the seed.
        _random.UpdateRandomSeed(randomSeed);
        _mightBoostHandler = boostHandler;
        // Null without a turn controller; Of then receives null for both sides.
        var phase = turnController?.GetCurrentPhase();
        _visual = new(
            _timeProvider, mode, WarlordForLauncher.Of(phase?.GetPlayerController()),
            WarlordForLauncher.Of(phase?.GetOpponentController()));
    }

    public ITimeProvider GetTimeProvider() => _timeProvider;

    public IRandomProvider GetRandom() => _random;

    public IBattlefieldVisual GetVisual() => _visual;

    public IMightBoostHandler? GetBoostHandler() => _mightBoostHandler;
}
