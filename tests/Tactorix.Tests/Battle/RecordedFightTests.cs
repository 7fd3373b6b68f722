/*
 * Plays whole fights without a view and compares the outcome with a recorded line. The armies are
 * written as text and set up by ArmyTest; the seed goes into the field's data. FightHash is
 * attached to the field before the fight starts, so that it covers the fight from its first step.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Whole fights whose every step is written down as one number. A change here means that fights go otherwise than before:
/// players of two versions would see two results.
/// </summary>
public sealed class RecordedFightTests : ArmyTest
{
    /// <summary>
    /// The expected line holds the winning side, the units left, the battle time and the hash. The
    /// second and third fights differ only in the seed, yet 3 units are left in one and 5 in the
    /// other. Fights that reach 45.0 end without a winner.
    /// </summary>
    [Theory]
    [InlineData(7, "1@3,1 2@1,1", "1@3,1 2@1,1", "Left 1 16.0 08d3a694472b7add")]
    [InlineData(7, "1@3,0 7@3,1 5@3,2 2@1,0 3@1,1 4@1,2", "1@3,1 5@3,2 7@3,3 8@1,1 6@1,2 3@0,0", "NoSide 3 45.0 a5a0cce51ad26a20")]
    [InlineData(8, "1@3,0 7@3,1 5@3,2 2@1,0 3@1,1 4@1,2", "1@3,1 5@3,2 7@3,3 8@1,1 6@1,2 3@0,0", "NoSide 5 45.0 0ab880cc8c36c492")]
    [InlineData(1, "7@3,0 7@3,1 7@3,2 7@3,3 3@1,0 3@1,1 3@1,2 3@1,3", "7@3,0 7@3,1 7@3,2 7@3,3 3@1,0 3@1,1 3@1,2 3@1,3", "NoSide 16 45.0 26400aa9201057db")]
    [InlineData(3, "5@3,0 5@3,1 5@3,2 5@3,3 4@0,0 4@0,1 8@0,2 8@0,3", "1@3,0 1@3,1 6@2,2 6@2,3 2@0,0 2@0,1 4@0,2 4@0,3", "Left 4 12.8 aa2713d98ffc918c")]
    public void A_fight_goes_as_it_went_before(int seed, string left, string right, string expected)
    {
        var field = new FieldController(
            new FieldDataProviderForLauncher(seed, null), new TestBattleLauncher(), new DefaultTimeline(), FightVisualType.NoVisual);
        var hash = new FightHash(field);
        // Stays empty if the fight never ends, and then the comparison fails.
        var result = "";
        var armies = new FightDataProviderForLauncher(Army(left, false), Army(right, true), false, 1, new BattleTimer(new()));
        // The invariant culture keeps the decimal point in the time, whatever the machine's
        // settings.
        BattleResultCalculator.Fight(field, armies, 45).Done(end =>
            result = string.Create(
                CultureInfo.InvariantCulture,
                $"{end.WinningSide} {end.RemainingMobs.Count} {field.GetBattleTimeline().battleTime:0.0} {hash}"));
        Assert.Equal(expected, result);
    }
}
