/*
 * Checks which mission conditions a monster meets, with a promoted mage as the sample.
 */
using Tactorix.Meta.Quests.Missions;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Meta;

public class MissionConditionTests : MonsterTest
{
    [Theory]
    [InlineData("race", "Elf", true)]
    [InlineData("race", "gnome", false)]
    [InlineData("class", "mage", true)]
    [InlineData("promote", "4", true)]
    [InlineData("promote", "5", false)]
    [InlineData("rarity", "common", true)]
    [InlineData("rarity", "epic", false)]
    public void A_monster_must_be_what_is_asked_for(string type, string condition, bool fits)
    {
        // The elf condition holds for this monster, so the second one decides: both must be met,
        // letter case is ignored, and a missing monster fits neither.
        List<MissionCondition> conditions = [new(MissionConditionType.Race, "elf"), new(MissionCondition.GetTypeByString(type), condition)];
        Assert.Equal(fits, MyUtil.MonsterFitsConditions(conditions, Monster(Mage, promote: 4)));
        Assert.False(MyUtil.MonsterFitsConditions(conditions, null));
    }
}
