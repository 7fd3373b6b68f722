/*
 * Checks how an equip reward turns an id made of parameters, such as "slot:3;inner_id:2", into a
 * concrete item, and what it keeps of them when saved.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;

namespace Tactorix.Tests.Equipment;

public sealed class EquipRewardTests : EquipmentTest
{
    public EquipRewardTests() => LoginWith("");

    [Theory]
    [InlineData("slot:3;inner_id:2", "shoes_2")]
    [InlineData("rarity:common;slot:1;inner_id:5", "big_hood_5 hat_5")]
    [InlineData("slot:5;actual_grade:2", "club_2")]
    [InlineData("random_seed:3;set_rarity:common;inner_id:1", "hat_1 shoes_1")]
    [InlineData("hat", "hat")]
    public void Random_equipment_keeps_to_its_parameters(string id, string expected)
    {
        // Sixty draws make it all but certain that each of two matching items turns up, so the
        // distinct ids show the whole pool. A plain id like "hat" passes through unchanged.
        var drawn = Enumerable.Range(0, 60).Select(_ => RewardFactory.CreateReward("equip", id, 1).GetID());
        Assert.Equal(expected, string.Join(' ', drawn.Distinct().Order()));
    }

    [Fact]
    public void Drawing_a_set_does_not_make_later_rolls_repeat()
    {
        var rolls = Enumerable.Range(0, 8).Select(attempt =>
        {
            RewardFactory.CreateReward("equip", "set_rarity:common", 1).GetID();
            return RewardFactory.CreateQuantity("1-100000").GetQuantity();
        });
        // If the draw left the random generator at a fixed seed, all eight quantities would be
        // equal.
        Assert.True(rolls.Distinct().Count() > 1);
    }

    [Fact]
    public void A_piece_that_was_chosen_elsewhere_wins_over_the_parameters()
    {
        var reward = RewardFactory.CreateReward("equip", "slot:3", "1-3");
        reward.ApplyRandomizedID("hat_4");
        Assert.Equal("hat_4", reward.GetID());
        Assert.Equal(ItemRarity.No, reward.ItemRarity); // none was asked for
        // The save keeps the parameters and the quantity range, not the chosen hat_4.
        Assert.Equal(["slot:3;qty:1-3"], reward.GetSaveData().meta);
        Assert.Equal("slot:3", reward.GetSaveData(useRandom: true).id);
    }
}
