/*
 * The percentages that the client shows for summons are compared here with what the server draws.
 * Promote and ReachLeague set up the player, Draw repeats a server draw and tallies equal rewards,
 * and AssertChances sets the tally against SummonUtils.GetSumChance. Other tests send a summon
 * through the client, compare the lots with each other, and read the rows of the chances window.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Equipment;
using Tactorix.Net.Summons;
using Tactorix.Player.Army;
using Tactorix.Player.Summons;
using Tactorix.Server.Content;
using Tactorix.Server.Summons;

namespace Tactorix.Screens.Tests.Shop;

public sealed class SummonChanceTests : ScreenTest
{
    /// <summary>
    /// One draw is 0.001 % of the total. At a chance of 50 % the standard deviation is about 0.16
    /// points, so the tolerance of 0.6 in AssertChances leaves room for nearly four of them.
    /// </summary>
    private const int Draws = 100_000;

    [Theory]
    [InlineData(1, 1)]
    [InlineData(37, 12)]
    [InlineData(2, 50)]
    public void The_server_draws_what_the_client_shows(int league, int promotion)
    {
        Game.ReachLeague(league);
        Promote(promotion);
        var content = ContentSet.Load(BuiltContent.Folder);
        // The fixed seed makes each case draw the same rewards on every run.
        var chance = new Random(league);
        foreach (var lot in SummonMonstersDataHelper.SummonData.Concat(SummonMonstersDataHelper.MajorSummonData))
        {
            var draws = Draw(() => MonsterDraws.Of(content).Draw(lot.Id, league, chance));
            AssertChances(lot, draws.Select(draw => ((int)draw.Reward.Rarity, draw.Times)));
            foreach (var (reward, _) in draws)
            {
                var souls = lot.GetGuaranteedSouls((int)reward.Rarity, league);
                // The scatter is a fraction of the guaranteed souls: 100 souls with a scatter of
                // 0.2 would allow 80 to 120. Both bounds are cut to whole numbers.
                Assert.InRange(
                    reward.Quantity, (int)(souls - souls * lot.GetDropValueScatter()), (int)(souls + souls * lot.GetDropValueScatter()));
                // An empty list of races means that a monster of any race may come.
                Assert.True(
                    lot.racesInSummon.Count == 0 || lot.racesInSummon.Contains(MonsterDataHelper.GetMonsterById(reward.MonsterId)!.race));
            }
        }
        // The server works out the promotion from the stored profile. It must match the one set
        // above, or client and server would be compared at different promotions.
        Assert.Equal(promotion, EquipDraws.GetPromotion(content, Game.StoredProfile()));
        foreach (var lot in SummonEquipDataHelper.SummonData)
            AssertChances(
                lot,
                Draw(() => EquipDraws.Of(content).Draw(lot.Id, promotion, chance)).Select(draw => ((int)draw.Reward.ItemRarity, draw.Times)));
    }

    [Theory]
    [InlineData(45, 5)]
    [InlineData(2, 40)]
    public void Summoned_equipment_fits_the_friends_and_not_the_league(int league, int promotion)
    {
        Game.ReachLeague(league);
        Promote(promotion);
        foreach (var lot in SummonEquipDataHelper.SummonData)
        {
            SummonDraw? drawn = null;
            SummonModule.instance.RequestSummon(lot.GetMultipliedLot(), (_, draw) => drawn = draw);
            Game.Until(() => drawn != null);
            Assert.All(drawn!.rewards, reward =>
            {
                var piece = EquipDataHelper.GetItem(reward.id, strict: true)!;
                var needed = CraftValuesDataHelper.GetCraftValues(piece).GetLvlLock(Rarity.COMMON);
                // Promotion 5 allows levels 0 to 11 and promotion 40 allows 35 to 46. The leagues
                // 45 and 2 lie outside these ranges, so equipment chosen by league would fail.
                Assert.InRange(needed, promotion - 5, promotion + 6);
            });
        }
    }

    [Fact]
    public void The_chances_tell_the_summons_of_equipment_apart_at_any_time()
    {
        Game.Settle();
        for (var promotion = 1; promotion <= 50; promotion++)
        {
            foreach (var friend in UserArmyModule.instance.GetCollection())
                friend.SaveData.promote_num = promotion;
            var lots = SummonEquipDataHelper.SummonData;
            // Weighs each rarity's chance with its index: chances of 70, 20 and 10 give 0 × 70 + 1
            // × 20 + 2 × 10 = 40. The sum must rise from each lot to the next in the table.
            var worth = lots.Select(lot => SummonUtils.GetSumChance(lot).Index().Sum(rarity => rarity.Index * rarity.Item)).ToList();
            Assert.True(worth.Zip(worth.Skip(1)).All(pair => pair.First < pair.Second), $"At promotion {promotion} a dearer summon is no better");
            Assert.True(lots.Select(SummonUtils.GetSummonDescr).Distinct().Count() == lots.Count, $"At promotion {promotion} two cards say the same");
        }
    }

    [Fact]
    public void The_window_lists_the_chances_from_the_most_common_rarity_down()
    {
        Game.ReachLeague(37);
        var lot = SummonMonstersDataHelper.SummonData[0];
        SummonRarityWindow.ShowSummonRarityWindow(lot);
        Game.Rest();

        var rows = new List<SummonProbability>();
        SummonRarityWindow.instance.Owner.GetAllInChildren(rows, inactive: false);
        var chances = rows
            .OrderByDescending(row => row.Transform.Position.Y)
            .Select(row => row.Transform.Child("Chance")!.Get<CanvasText>()!.Text).ToList();
        // Rows with equal chances would pass in any order, so the first and last have to differ.
        Assert.NotEqual(chances[0], chances[^1]);
        Assert.Equal(SummonUtils.GetSumChance(lot).Take(chances.Count).Select(chance => $"{chance}%"), chances);
    }

    private void Promote(int promotion) => Game.EditProfile(profile =>
    {
        // Changes the first four friends of the saved collection, and no others.
        foreach (var (_, friend) in profile.Bits["ArmyBit"]!["collection"]!.AsObject().Take(4))
            friend!["promote_num"] = promotion;
    });

    /// <summary>
    /// Returns a finished list, so callers can run through it repeatedly without drawing again.
    /// Grouping by type, id and quantity means that each distinct reward is created just once.
    /// </summary>
    private static List<(IReward Reward, int Times)> Draw(Func<JsonObject?> draw) =>
    [
        .. Enumerable.Range(0, Draws).Select(_ => draw()!)
            .CountBy(reward => (Type: (string)reward["type"]!, Id: (string)reward["id"]!, Count: (int)reward["quantity"]!))
            .Select(same => (RewardFactory.CreateReward(same.Key.Type, same.Key.Id, same.Key.Count), same.Value)),
    ];

    private static void AssertChances(BankSummonLot lot, IEnumerable<(int Rarity, int Times)> draws)
    {
        foreach (var (i, shown) in SummonUtils.GetSumChance(lot).Index())
        {
            var drawn = 100.0 * draws.Where(draw => draw.Rarity == i + 1).Sum(draw => draw.Times) / Draws;
            // Rarities are numbered from 1 and the chances from 0, hence i + 1 above. A chance
            // shown as 0 % has no tolerance: a single such draw fails the test.
            Assert.True(
                Math.Abs(drawn - shown) <= (shown == 0 ? 0 : 0.6),
                $"{lot.StringID}, {SummonUtils.RarityList[i]}: {shown} % shown, {drawn} % drawn");
        }
    }
}
