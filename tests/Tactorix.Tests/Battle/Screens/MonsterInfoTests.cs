/*
 * Checks the window that describes one monster: whether it can be sold, that a sale happens once,
 * its stars, and its health during a fight. Most tests first tell Side where the player's monsters
 * are and then call Show, which wraps one of them in a stub of a field unit and opens the window
 * with it. The window is a single shared instance, reached through Window.
 */
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Tests.Battle.Screens;

public sealed class MonsterInfoTests : MatchScreenTest
{
    private static BattleMonsterInfo Window => BattleMonsterInfo.instance;

    /// <summary>
    /// The phase matters only for monsters on the board; those of the right side can't be sold even
    /// during preparation.
    /// </summary>
    [Theory]
    [InlineData(PhaseType.Prepare, false, ArmySide.Left, true)]
    [InlineData(PhaseType.Battle, false, ArmySide.Left, false)]
    [InlineData(PhaseType.Battle, true, ArmySide.Left, true)] // monsters in the hand don't fight
    [InlineData(PhaseType.Prepare, false, ArmySide.Right, false)]
    public void Own_friends_can_be_sold_unless_they_fight(PhaseType phase, bool inHand, ArmySide side, bool expected)
    {
        // The number before the @ is the place: 5 on the board and 0 in the hand, the same that
        // are asked for below.
        Side.Tell(Record(Me, board: "5@1:1", hand: "0@2:1"));
        Show(inHand ? InHand(0) : OnBoard(5), inHand, phase, side);
        Assert.Equal(expected, Window._sellButtonContainer.ActiveSelf);
    }

    [Fact]
    public void Each_friend_is_sold_once()
    {
        Side.Tell(Record(Me, hand: "0@1:1 1@2:1"));
        var sold = 0;
        Show(InHand(0), true, PhaseType.Battle, onSell: () => sold++);
        Window._sellButton.onClick!();
        // The second press comes before any frame has passed, so the window is still there. It
        // must neither send another request nor call onSell again.
        Window._sellButton.onClick!();
        Frames(30);
        // Only the monster at place 1 is left in the hand.
        Assert.Equal("1@2:1", Hand(Player.GetParticipant()));
        Assert.Equal(1, sold);
        Assert.Equal(1, Side.Requests.Count(request => request.StartsWith("SellUnit")));
        Assert.False(BattleMonsterInfo.IsInstantiatedAndShown());
    }

    [Theory]
    [InlineData(1, "*--")]
    [InlineData(2, "**-")]
    [InlineData(3, "top")]
    public void The_grade_is_shown_in_stars(int grade, string expected)
    {
        Window.Init(Monster(Mage, grade), null, Turns, unitInHand: false);
        // Walks through the pairs of a full and an empty star: * for a full one, - for an empty
        // one, nothing if both are hidden. At grade 3 only the general star shows, so the marks
        // are empty and "top" stands alone.
        var marks = string.Concat(
            Window._stars.Zip(Window._emptyStars, (star, empty) => star.ActiveSelf ? "*" : empty.ActiveSelf ? "-" : ""));
        Assert.Equal(expected, Window._generalStar.ActiveSelf ? marks + "top" : marks);
    }

    [Fact]
    public void The_numbers_follow_the_fight_but_not_its_preparation()
    {
        Side.Tell(Record(Me, board: "5@1:1"));
        // The stub reads this variable each time it is asked for the current value, so a change is
        // seen without a new unit.
        var health = 500f;
        var unit = Show(OnBoard(5), false, PhaseType.Battle, health: () => health);
        var stat = Stub.Of<IUnitStat>(("statType", StatType.Health));
        Hurt(120.4f);
        // Health is rounded up: 120.4 shows as 121.
        Assert.Equal("121/500", Window._healthLabel.Text);
        // While locked, the change to 80 is not shown. BattleStarted lifts the lock, and health
        // below 0 then shows as 0.
        Window.LockUpdateStats();
        Hurt(80);
        Assert.Equal("121/500", Window._healthLabel.Text);
        Window.BattleStarted();
        Hurt(-7);
        Assert.Equal("0/500", Window._healthLabel.Text);
        Assert.Same(unit, Window.GetCurrentUnit());

        // Takes the health that is left, not the damage, and reports the change to the window as a
        // fight would.
        void Hurt(float left)
        {
            health = left;
            Window.OnStatChanged(stat);
        }
    }

    /// <summary>
    /// Opens the window for a monster and returns the unit it shows. Without a health function the
    /// unit is at its full 500.
    /// </summary>
    private IFieldUnit Show(
        IHandMonster monster, bool inHand, PhaseType phase, ArmySide side = ArmySide.Left,
        Action? onSell = null, Func<object?>? health = null)
    {
        // Carries an event listener because the unit's stats are asked for one when the window
        // follows them.
        var stat = Stub.Of<IUnitStat>(("GetEventListener", Stub.Of<IEventListener<StatChangeEvent, IStatChangeListener>>()));
        var unit = Stub.Of<IFieldUnit>(
            ("GetData", monster), ("GetSide", side), ("GetStat", stat), ("GetController", Field),
            ("GetStatValue", 500f), ("GetCurrentValue", health ?? (() => 500f)));
        var turns = Stub.Of<ITurnController>(("GetCurrentPhase", Stub.Of<ITurnPhase>(("PhaseType", phase))), ("ModeDataProvider", Mode));
        // The window has to be shown before Init, which fills it through the shared instance.
        BattleMonsterInfo.TryShowBattleMonsterInfo(Mode, fromShop: false, () => { });
        Window.Init(unit, onSell ?? (() => { }), turns, Field, inHand);
        Frames(30);
        return unit;
    }
}
