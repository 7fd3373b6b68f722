/*
 * Compares fights by a hash over the whole run: the same armies must give the same value whatever
 * the pictures, the frame length, the order of placing, an earlier fight on the board or another
 * fight in between. SteppedFight carries the fight, and a FightHash is made on its field before
 * the start, so that it covers the fight from the beginning. Fight adds both armies where needed,
 * starts and runs to the end.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;

namespace Tactorix.Tests.Battle;

/// <summary>The player must see the fight whose result was already sent, whatever the frames and the pictures do.</summary>
public sealed class ShownFightTests : ArmyTest
{
    private const string Left = "1@3,0 7@3,1 5@3,2 2@1,0 3@1,1 4@1,2";
    private const string Right = "1@3,1 5@3,2 7@3,3 8@1,1 6@1,2 3@0,0";

    /// <summary>
    /// Frames both shorter and longer than the 0.1 of the computed fight. 0.25 is not even a
    /// multiple of it, so the outcome must not hang on where the frames fall.
    /// </summary>
    [Theory]
    [InlineData(0.007f)]
    [InlineData(0.016f)]
    [InlineData(0.25f)]
    public void A_shown_fight_goes_like_the_computed_one(float frame)
    {
        var computed = new SteppedFight();
        var computedHash = new FightHash(computed.Field);
        Fight(computed, 0.1f);

        var shown = new SteppedFight(visual: StubbornPictures());
        var shownHash = new FightHash(shown.Field);
        Fight(shown, frame);

        Assert.Equal(computed.Result!.WinningSide, shown.Result!.WinningSide);
        Assert.Equal(computedHash.Value, shownHash.Value);
    }

    [Fact]
    public void It_does_not_matter_how_the_player_arranged_the_board()
    {
        // Each draws a victim every half second, in the same step: who goes first decides who is hit how hard.
        ReadTables(
            [
                Monster(1, ("skill_ids", "hail"), ("skill_values", "(10)")), Monster(2, ("skill_ids", "hail"), ("skill_values", "(70)")),
                Monster(3, ("skill_ids", "grief"), ("skill_values", "(5)")), Monster(4),
            ],
            [
                Row(
                    ("name", "hail"), ("trigger", "REPEAT_TIMED"), ("trigger_param", "0.5"),
                    ("action", "PURE_DAMAGE"), ("filter", "ENEMIES;RANDOM:1")),
                Row(("name", "grief"), ("trigger", "UNIT_DIE"), ("action", "PURE_DAMAGE"), ("filter", "ENEMIES;RANDOM:1")),
            ]);
        var computed = Hail(new());
        var shown = new SteppedFight(type: FightVisualType.WithVisual);
        var arranged = Hail(shown, () =>
        {
            // The same four places that the left army already has, but taken in another order. If
            // the order of placing decided who acts first, the hails would draw other victims and
            // the hash would differ.
            foreach (var (x, y) in new[] { (1, 1), (3, 2), (2, 1), (3, 0) })
                shown.Field.PlaceUnit(new(x, y), shown.Monster(x, y), ArmySide.Left, null, true);
        });

        Assert.Equal(computed, arranged);

        static ulong Hail(SteppedFight fight, Action? arrange = null)
        {
            var hash = new FightHash(fight.Field);
            fight.Add(Army("1@3,0 2@3,2 3@2,1 3@1,1", false));
            fight.Add(Army("4@3,0 4@3,1 4@3,2 4@3,3", true));
            arrange?.Invoke();
            fight.Start();
            fight.Run(60);
            return hash.Value;
        }
    }

    [Theory]
    [InlineData(2.1f)]
    [InlineData(3.3f)]
    [InlineData(4.7f)]
    [InlineData(5.5f)]
    [InlineData(6.2f)]
    [InlineData(8.8f)]
    public void A_board_remembers_nothing_of_its_last_fight(float end)
    {
        var fresh = new SteppedFight();
        var freshHash = new FightHash(fresh.Field);
        Fight(fresh, 0.1f);

        var used = new SteppedFight(type: FightVisualType.WithVisual) { TimeLimit = end }; // ends in the middle of blows and casts
        Fight(used, 0.1f);
        Assert.NotNull(used.Result);
        used.TimeLimit = 1000;
        // The first fight has used up random numbers. Without going back to the seed, the second
        // would differ for that reason alone and say nothing about what the board remembers.
        used.Field.GetRandom().UpdateRandomSeed(7);
        // Made anew, so that the cut-off fight is not part of the value.
        var usedHash = new FightHash(used.Field);
        Fight(used, 0.1f);

        Assert.Equal(freshHash.Value, usedHash.Value);
    }

    [Fact]
    public void An_unfinished_blow_of_the_last_fight_interrupts_no_cast()
    {
        ReadTables(
            [Monster(1, ("attack_speed", "1"), ("skill_ids", "hum"), ("skill_values", "(1)")), Monster(2)],
            [Row(("name", "hum"), ("trigger", "INSTANT"), ("cast_time", "1.5"), ("action", "PURE_DAMAGE"), ("filter", "ENEMIES"))]);
        // The cast fills the first 1.5 seconds and the blow begins after it, so a limit of 1.7
        // ends the fight in the middle of the blow. In the second fight one second is still within
        // the cast; a blow left over from before would have broken it off by then.
        var fight = new SteppedFight(type: FightVisualType.WithVisual) { TimeLimit = 1.7f };
        fight.Add(1, 3, 0);
        fight.Add(2, 4, 0);
        fight.Start();
        fight.Run(2);
        Assert.Equal(UnitState.Attacking, fight[3, 0].state);

        fight.Start();
        fight.Run(1);

        Assert.Equal(UnitState.Casting, fight[3, 0].state);
    }

    [Fact]
    public void Another_fight_computed_meanwhile_changes_nothing()
    {
        var alone = new SteppedFight();
        var aloneHash = new FightHash(alone.Field);
        Fight(alone, 0.1f);

        var disturbed = new SteppedFight();
        var disturbedHash = new FightHash(disturbed.Field);
        disturbed.Add(Army(Left, false));
        disturbed.Add(Army(Right, true));
        disturbed.Start();
        disturbed.Run(3);
        // A whole fight with another seed between two parts of the first. Anything the two shared,
        // such as random numbers, would change the rest of the disturbed one.
        Fight(new SteppedFight(8), 0.1f);
        disturbed.Run(100);

        Assert.Equal(aloneHash.Value, disturbedHash.Value);
    }

    /// <summary>Pictures of which none is ever finished.</summary>
    private static IBattlefieldVisual StubbornPictures() =>
        Stub.Of<IBattlefieldVisual>(("IsPersistentInstance", true), ("UpdateOpponentWarlordVisual", new Deferred()));

    private static void Fight(SteppedFight fight, float frame)
    {
        // A result means that the board has already had a fight and still holds its armies; adding
        // them again would put them there twice.
        if (fight.Result == null)
        {
            fight.Add(Army(Left, false));
            fight.Add(Army(Right, true));
        }
        fight.Start();
        fight.Run(100, frame);
    }
}
