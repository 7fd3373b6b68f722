/*
 * Checks that the player's equipment stays the same through random handling, reports and restarts,
 * and that it counts in matches. The random test holds _pieces, the number expected, against
 * CountPieces, which adds up the bag and what the friends wear. Changes of dress are reported with
 * MetaGameAdapter.ApplyItemChanges before Game.CheckAgreement compares the state. The match tests
 * watch the units through Army at each step of the game, because they look at the fighters and not
 * at the friends in the collection.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Tools.Players;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

public class EquipmentAgreementTests : ScreenTest
{
    /// <summary>
    /// The fixed seed gives the same draws in each run, so a failure can be repeated. One more draw
    /// anywhere shifts all that follow.
    /// </summary>
    private readonly Random _chance = new(26);
    /// <summary>
    /// Receive adds to it and Craft takes from it; magical pieces are left out, as in CountPieces.
    /// </summary>
    private int _pieces; // what the player must have, worn or not

    private static IForgeModule Forge => MonsterData.ForgeModule!;

    private static IReadOnlyList<MonsterData> Friends => UserArmyModule.instance.GetCollection();

    [Fact]
    public void No_piece_appears_or_vanishes_in_thousands_of_steps()
    {
        // The random steps run into refusals on purpose, and these are the messages expected from
        // them.
        Game.Allow("Failed to equip item");
        Game.Allow("Failed to remove item");
        Game.Allow("to upgrade magic item");
        // Exactly one magical item must exist, since Upgrade picks it with Single.
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        Game.Grant("item", "enchanting_stone_rare", 60);
        // PutOn stands here three times, so a third of the draws fall on it.
        Action[] steps = [Receive, PutOn, PutOn, PutOn, TakeOff, DressBest, Report, Craft, Upgrade];

        for (var step = 1; step <= 3000; step++)
        {
            Any(steps)();
            // Counted after each step, so a failure points at the step just made.
            Assert.Equal(_pieces, CountPieces());
            if (step % 50 != 0)
                continue;
            // Report sends one random friend at a time, so the changes of all friends must go out
            // before the comparison. The restart at each 500th step follows right after, six times
            // in 3000 steps.
            MetaGameAdapter.ApplyItemChanges(Friends);
            Game.CheckAgreement();
            if (step % 500 == 0)
                RestartAndCompare();
        }
    }

    [Fact]
    public void A_game_that_is_closed_on_a_friends_page_keeps_what_was_put_on()
    {
        Game.GrantEquipment("paper_hat_1*1");
        var friend = UserArmyModule.instance.GetMonster(1)!;
        Locator.Require<IMonsterInfoWindowController>().ShowWindow(friend, MonsterInfoState.Promote);
        Game.UntilShown<MonsterInfoWindow>();
        Game.Rest();
        var hat = Forge.GetEquipCollectionWithoutMagicItems(false).First(stack => stack.UID == "paper_hat_1");
        friend.EquipItem(hat.SlotId, hat);

        Engine.Quit();
        Game.Step();
        // The test never reports the hat itself. What the game does on quitting, and in the one
        // step after it, has to be enough before it is killed.
        Game.Kill();
        Game.Start();

        Assert.Contains("paper_hat_1", UserArmyModule.instance.GetMonster(1)!.AppliedItems);
        Game.CheckAgreement();
    }

    [Fact]
    public void Outfits_count_in_a_ranked_match()
    {
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        // One of each piece per friend, so that nobody goes without because another was dressed
        // first.
        foreach (var uid in (string[])["paper_hat_1", "paper_apron_1", "paper_shoes_1"])
            Game.Grant("equip", uid, Friends.Count);
        // The set is only worked out here, not put on. ToDictionary would throw if two of its
        // items shared a slot.
        foreach (var friend in Friends)
            friend.EquipItem(CreateBestSetUtils.CreateBestSet(false, friend).ToDictionary(item => item.SlotId));
        MetaGameAdapter.ApplyItemChanges(Friends);
        Game.Settle();
        var guests = Friends.Select(friend => friend.monsterId).ToHashSet(); // the match may bring others, who wear nothing
        var dressed = new Dictionary<int, int>();
        // Has to be attached before the match, because Play returns only when the match is over.
        Game.Stepped += NoteUnits;

        MatchRoutine.Play(Game, ModeType.Ranked).RewardController?.ApplyAll();

        // Assert.All passes on an empty collection, so this makes sure that some friend was seen
        // fighting.
        Assert.NotEmpty(dressed);
        Assert.All(dressed, unit => Assert.Equal(3, unit.Value));
        Game.CheckAgreement();

        void NoteUnits()
        {
            foreach (var unit in Army())
                if (guests.Contains(unit.monsterId))
                    dressed[unit.monsterId] = unit.EquippedItems.Count;
        }
    }

    [Fact]
    public void The_server_ends_fights_with_foils_sets_and_keepsakes_as_the_player_sees_them()
    {
        Game.ReachLeague(10);
        Game.Change(UpdateActionType.UseItem, action =>
        {
            foreach (var id in Enumerable.Range(1, 60))
                RewardFactory.CreateReward("monster", $"{id}", 1).ApplyReward(action);
        });
        // One of each rare magical item, at level 1.
        var keepsakes = MagicEquipDataHelper.GetAllItems().FindAll(item => item.Rarity == ItemRarity.Rare);
        keepsakes.ForEach(item => Game.Grant("magic_equip", new MagicEquipData(item, 1).UID, 1));
        var pieces = ItemSetDataHelper.ItemSets.Values
            .First(set => set.Rarity == ItemRarity.Uncommon)
            .GetItems(null)
            .ConvertAll(item => item!.ConvertToEquipData());
        // Each friend can wear the whole set, as with the outfits above.
        Game.GrantEquipment(string.Join(' ', pieces.Select(piece => $"{piece.UID}*{Friends.Count}")));
        Game.Grant("resource", "gold", 1_000_000);
        // Only friends with even ids are promoted, so that promoted and plain ones both occur.
        foreach (var friend in Friends.Where(friend => friend.monsterId % 2 == 0))
        {
            Game.Grant("monster", $"{friend.monsterId}", 1000);
            // The condition does the work: each pass promotes once, until the souls run out or
            // Promote returns false.
            while (friend.CanPromoteAndHasSouls() && UserArmyModule.instance.Promote(friend))
            {
            }
        }
        foreach (var friend in Friends)
            foreach (var item in pieces.Concat(MagicItemModule.instance.GetEquipsForMonster(friend.monsterId)))
                friend.EquipItem(item.SlotId, item);
        MetaGameAdapter.ApplyItemChanges(Friends);
        Game.Settle();
        var fighters = new HashSet<MonsterData>();
        // Units that are not in the collection are left out, since the check below looks up each
        // fighter's counterpart there.
        Game.Stepped += () => fighters.UnionWith(Army().Where(unit => UserArmyModule.instance.HasInCollection(unit.monsterId)));

        // Plays five matches at most and stops after the first one in which a wearer of a magical
        // item took part.
        for (var left = 5; left > 0 && !fighters.Any(HasKeepsake); left--) // the shop may offer none of their owners
        {
            MatchRoutine.Play(Game, ModeType.Ranked).RewardController?.ApplyAll();
            Game.CheckAgreement();
        }

        // Sorted on both sides, because only the items matter and not the order in which they were
        // put on.
        Assert.All(fighters, unit =>
            Assert.Equal(UserArmyModule.instance.GetMonster(unit.monsterId)!.AppliedItems.Order(), unit.AppliedItems.Order()));
        // These three make sure that the comparison above met a set, a foil and a magical item at
        // least once.
        Assert.Contains(fighters, unit => unit.appliedSets.Count > 0);
        Assert.Contains(fighters, unit => unit.IsFoiled);
        Assert.Contains(fighters, HasKeepsake);

        static bool HasKeepsake(MonsterData unit) => unit.EquippedItems.Any(item => item.IsMagical);
    }

    [Fact]
    public void Every_pack_is_paid_for_and_drawn_anew()
    {
        const string Salt = "enchanting_stone_rare";
        Game.Grant("item", Salt, 21);
        // Each use costs 2 stones and gives 5 gold and one common piece. With 21 stones ten uses
        // are paid for, 1 stone is left and the eleventh use throws.
        var pack = new ConsumableData(
            new()
            {
                id = [Salt], type = ["reward"], required_count = ["2"], value_1 = ["resource,equip"],
                value_2 = ["gold,rarity:common"], value_3 = ["5,1"], rarity = [""], sprite_name = [""],
                background_sprite = [""], color_preset = [""], gem_cost = [""], unlock_type = [""], unlock_value = [""],
            },
            0);

        for (var i = 0; i < 10; i++)
            pack.UseConsumable();
        Assert.Throws<ArgumentException>(pack.UseConsumable);

        Assert.Equal(1, ItemModule.instance.GetAvailableConsumableCount(Salt));
        Assert.Equal(10, CountPieces());
        // More than one stack means that the ten pieces are not all alike, so the draw is made
        // again for each use.
        Assert.True(Forge.GetEquipCollectionWithoutMagicItems(false).Count > 1);
        Game.UntilShown<ClaimRewardWindow>();
        Game.Until(() => !ClaimRewardWindow.IsInstantiatedAndShown());
        Game.CheckAgreement();
    }

    [Fact]
    public void The_daily_routine_upgrades_dresses_and_forges()
    {
        Game.UnlockForge();
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        Game.Grant("item", "enchanting_stone_rare", 5);
        Game.GrantEquipment("paper_hat_1*2 wicker_ring_1*3");

        var deeds = new ForgeRoutine().Live(Game, 1, _chance).ToList();

        // Keeps what follows the last " x " of each deed, so a text like "2 x craft" would count
        // as "craft".
        Assert.Equal(["keepsake upgrade", "outfit", "craft"], deeds.Select(deed => deed.Split(" x ")[^1]));
        // The upgrade turned level 1 into level 2, and the outfit put the result on friend 1.
        Assert.Contains("pleat_button_rare_2_m", UserArmyModule.instance.GetMonster(1)!.AppliedItems);
    }

    /// <summary>
    /// Empty while no match runs or any link of the chain is missing, so the handlers can call it
    /// at any step.
    /// </summary>
    private static IEnumerable<MonsterData> Army() =>
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetParticipants().GetLocalParticipantController()
            ?.GetParticipant().GetArmy().Values.Select(unit => unit.MonsterData) ?? [];

    /// <summary>
    /// A stack of 3 in the bag and 2 pieces worn make 5. Putting on and taking off only move pieces
    /// between the two sums.
    /// </summary>
    private static int CountPieces() =>
        Forge.GetEquipCollectionWithoutMagicItems(false).Sum(stack => stack.Count)
        + Friends.Sum(friend => friend.EquippedItems.Count(item => !item.IsMagical));

    /// <summary>
    /// Sorted, so that a restart may change the order but not the content. Might is included to
    /// show a difference that the item names alone would hide.
    /// </summary>
    private static List<string> Describe() =>
    [
        .. Friends.Select(friend => $"{friend.monsterId}: {friend.GetMight()}, {string.Join(' ', friend.AppliedItems.Order())}").Order(),
        .. Forge.GetEquipCollectionWithMagicItems(false, 1).Select(stack => $"{stack.UID} x{stack.Count}").Order(),
    ];

    /// <summary>
    /// An empty list throws, so callers must make sure that there is something to choose from.
    /// </summary>
    private T Any<T>(IReadOnlyList<T> choices) => choices[_chance.Next(choices.Count)];

    /// <summary>
    /// Receive, PutOn and Craft draw from this same pool, so that they can hit upon pieces the
    /// player really has.
    /// </summary>
    private EquipStaticData AnyCheapItem() =>
        Any(EquipDataHelper.GetAllItems(false).FindAll(item => item is { Rarity: ItemRarity.Common, innerId: 1 }));

    private void RestartAndCompare()
    {
        var before = Describe();
        Game.Restart();
        Assert.Equal(before, Describe());
    }

    private void Receive()
    {
        var count = _chance.Next(1, 4);
        Game.Grant("equip", AnyCheapItem().UID, count);
        _pieces += count;
    }

    /// <summary>Refused when the player has none.</summary>
    private void PutOn()
    {
        var friend = Any(Friends);
        // The ordinary item is made from the table and not taken from the bag, which is how a
        // piece the player lacks gets tried. With one magical item in the game, it is chosen half
        // of the time.
        var item = Any([AnyCheapItem().ConvertToEquipData(), .. MagicItemModule.instance.GetAllEquips()]);
        if (item.MonsterFits(friend))
            friend.EquipItem(item.SlotId, item);
    }

    private void TakeOff()
    {
        // HasEquip also guarantees that the inner Any has something to draw from.
        if (Any(Friends) is { HasEquip: true } friend)
            friend.RemoveItem(Any(friend.EquippedItems).SlotId);
    }

    private void DressBest() => CreateBestSetUtils.CreateBestSet(equipAfterCreating: true, Any(Friends));

    private void Report() => MetaGameAdapter.ApplyItemChanges(Any(Friends));

    /// <summary>Refused when the player lacks a component.</summary>
    private void Craft()
    {
        // About one component in three claims to be worn, so that crafting is tried with pieces
        // from the bag and from friends.
        var components = Enumerable.Range(0, 3)
            .Select(_ => new EquipData(AnyCheapItem(), isEquipped: _chance.Next(3) == 0, count: 1)).ToList();
        // Null means refused, and nothing is used up. Otherwise three pieces become one, so the
        // count falls by 2.
        if (((ForgeModule)Forge).UserData.Craft(components) != null)
            _pieces -= components.Count - 1;
    }

    /// <summary>Refused when the salt has run out.</summary>
    private void Upgrade()
    {
        // Upgrade is one step in nine and acts once in thirty, which makes about 11 tries in 3000
        // steps.
        if (_chance.Next(30) == 0)
            MagicItemModule.instance.UpgradeMagicItem(MagicItemModule.instance.GetAllEquips().Single().UID);
    }
}
