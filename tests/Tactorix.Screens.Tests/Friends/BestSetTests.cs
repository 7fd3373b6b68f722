/*
 * Searches by random trial for an outfit that CreateBestSet should have bettered. Each of 3000
 * runs draws a friend and a drawer of pieces, takes the best set, and then adds each fitting piece
 * or keepsake to it singly to see whether the might rises. Changes of two pieces at once are not
 * tried.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Items;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Friends;

public class BestSetTests : ScreenTest
{
    /// <summary>
    /// The fixed seed makes the draws repeat from run to run, so a failure can be reproduced.
    /// </summary>
    private readonly Random _chance = new(14);

    public BestSetTests() => _ = Game;

    [Fact]
    public void No_other_piece_or_keepsake_betters_the_best_outfit()
    {
        // Next excludes its upper bound, so the keepsakes get a number from 1 to 4.
        foreach (var keepsake in MagicEquipDataHelper.GetAllItems().FindAll(item => item.Rarity == ItemRarity.Rare))
            Game.Grant("magic_equip", new MagicEquipData(keepsake, _chance.Next(1, 5)).UID, 1);
        var pieces = EquipDataHelper.GetAllItems(false);
        var friends = MonsterDataHelper.AvailableMonsters;
        var betters = new List<string>();
        for (var run = 0; run < 3000; run++)
        {
            var friend = MonsterDataUtils.CreateMonster(friends[run % friends.Count].monsterId, 1, _chance.Next(1, 100), useFoil: false);
            // Two indices in either order bound the pieces to draw from: 7 and 3 give the pieces 3
            // to 7, with 1 added as the bound is exclusive. Narrow ranges make drawers with many
            // repeats.
            var (from, to) = (_chance.Next(pieces.Count), _chance.Next(pieces.Count));
            List<IEquipData> drawer = [.. Enumerable.Range(0, _chance.Next(1, 60)).Select(_ =>
                new EquipData(pieces[_chance.Next(Math.Min(from, to), Math.Max(from, to) + 1)], isEquipped: false, count: 1))];

            var best = CreateBestSetUtils.CreateBestSet(false, friend, drawer);
            var might = new MonsterEquipDummy([.. best], friend).GetMightWithSets();
            foreach (var item in drawer.Where(item => item.MonsterFits(friend))
                .Concat(MagicItemModule.instance.GetEquipsForMonster(friend.monsterId)))
            {
                // Starts from the best set again for each candidate, so that earlier additions do
                // not add up.
                var other = new MonsterEquipDummy([.. best], friend);
                other.AddItem(item);
                // An equal might is accepted, since several sets can be equally good.
                if (other.GetMightWithSets() > might)
                    betters.Add($"{friend.monsterId}: {string.Join(' ', best.Select(worn => worn.UID))}, then {item.UID}");
            }
        }
        Assert.True(betters.Count == 0, $"{betters.Count} of them, such as {betters.FirstOrDefault()}");
    }
}
