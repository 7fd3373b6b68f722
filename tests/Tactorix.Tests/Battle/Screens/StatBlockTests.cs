/*
 * Checks how the info screens write the numbers of a monster: signs and rounding, the parts that
 * make up a stat, the share of a foil, and the might frame that moves when its monster evolves.
 * The widgets are built by hand, without a blueprint, so a test has to fill the fields that Init
 * writes to before it calls Init. Label and Row do this for the stat rows.
 */
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Tests.Battle.Screens;

public sealed class StatBlockTests : MonsterTest
{
    [Theory]
    [InlineData(2.5f, false, "+2")] // halves go to the even neighbour
    [InlineData(3.5f, false, "+4")]
    [InlineData(-1, false, "-1")]
    [InlineData(0, false, "0")]
    [InlineData(5.25f, true, "+5.2%")]
    public void Stat_changes_have_a_sign(float value, bool withPercent, string expected) =>
        Assert.Equal(expected, StatBuffText.GetText(value, withPercent));

    /// <summary>
    /// A Base part is where the sum starts and has no plus, an Item part is added and has one. Zero
    /// loses both the sign and its decimals.
    /// </summary>
    [Theory]
    [InlineData(BuffType.Item, "0.0", "0")]
    [InlineData(BuffType.Item, "12", "+12")]
    [InlineData(BuffType.Base, "12", "12")]
    public void Parts_of_a_stat_add_up_by_their_look(BuffType type, string value, string expected)
    {
        var line = Place<StatBuffInfoItem>();
        line.valueTF = Label();
        line.nameTF = Label();
        line._buffType = type;
        line.Init(value);
        Assert.Equal(expected, line.valueTF.Text);
    }

    [Theory]
    [InlineData(StatType.Attack, true, "foil")]
    [InlineData(StatType.Attack, false, "plain, bonus")]
    [InlineData(StatType.Defence, true, "plain")] // foils don't help there
    public void The_foils_share_of_a_stat_is_shown_separately(StatType stat, bool useFoil, string expected)
    {
        // Two equal monsters, one with its foil active. The row is given the foiled one both
        // times; with useFoil off its result must still be that of the plain one, so the foil's
        // share has to be left out.
        var (plain, foiled) = (Monster(Mage), Monster(Mage));
        foiled.ActivateFoil();
        var row = Row(stat);
        row.Init(foiled, useFoil);
        Assert.Equal(expected, string.Join(
            ", ", new[] { (row.foilValueTF, "foil"), (row.valueTF, "plain"), (row.valueBonusTF, "bonus"), (row.foilBonusTF, "bonus") }
                .Where(label => label.Item1.Owner.ActiveSelf).Select(label => label.Item2)));
        Assert.Equal(useFoil ? foiled.GetFullStatValue(stat) : plain.GetFullStatValue(stat), row.GetResultValue());
    }

    [Fact]
    public void A_frame_follows_one_monster_and_no_unit()
    {
        var (first, second) = (Monster(Mage), Monster(Mage));
        var frame = Place<MonsterStatsFrame>();
        frame.mightTF = Label();
        frame.mightBaseSprite = new("base");
        frame.mightFoilSprite = new("foil");
        frame.mightAnimator = Place<Animator>();
        // Off at first, so that Enabled tells whether the frame has reacted to an evolution.
        frame.mightAnimator.Enabled = false;
        frame.Init(first, isMonsterInfo: true);
        // The second Init must let go of the first monster, or evolving that one would still move
        // the frame.
        frame.Init(second, isMonsterInfo: true);
        first.Evolve(inFight: false);
        Assert.False(frame.mightAnimator.Enabled);
        second.Evolve(inFight: false);
        Assert.True(frame.mightAnimator.Enabled);
    }

    private static LabelWidget Label() => Place<LabelWidget>();

    private static MonsterStatItem Row(StatType stat)
    {
        var row = Place<MonsterStatItem>();
        row.statType = stat;
        row.icon = Place<SpriteWidget>();
        row.foilIcon = Place<SpriteWidget>();
        row.animator = Place<Animator>();
        row.valueTF = Label();
        row.valueBonusTF = Label();
        row.foilValueTF = Label();
        row.foilBonusTF = Label();
        return row;
    }
}
