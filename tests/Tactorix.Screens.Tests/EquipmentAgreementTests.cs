using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Tools.Players;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

public class EquipmentAgreementTests : ScreenTest
{
    private readonly Random _chance = new(26);
    private int _pieces; // what the player must have, worn or not

    private static IForgeModule Forge => MonsterData.ForgeModule!;

    private static IReadOnlyList<MonsterData> Friends => UserArmyModule.instance.GetCollection();

    [Fact]
    public void No_piece_appears_or_vanishes_in_thousands_of_steps()
    {
        Game.Allow("Failed to equip item");
        Game.Allow("Failed to remove item");
        Game.Allow("to upgrade magic item");
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        Game.Grant("item", "enchanting_stone_rare", 60);
        Action[] steps = [Receive, PutOn, PutOn, PutOn, TakeOff, DressBest, Report, Craft, Upgrade];

        for (var step = 1; step <= 3000; step++)
        {
            Any(steps)();
            Assert.Equal(_pieces, CountPieces());
            if (step % 50 != 0)
                continue;
            MetaGameAdapter.ApplyItemChanges(Friends);
            Game.CheckAgreement();
            if (step % 500 == 0)
                RestartAndCompare();
        }
    }

    [Fact]
    public void Outfits_count_in_a_ranked_match()
    {
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        foreach (var uid in (string[])["paper_hat_1", "paper_apron_1", "paper_shoes_1"])
            Game.Grant("equip", uid, Friends.Count);
        foreach (var friend in Friends)
            friend.EquipItem(CreateBestSetUtils.CreateBestSet(false, friend).ToDictionary(item => item.SlotId));
        MetaGameAdapter.ApplyItemChanges(Friends);
        Game.Settle();
        var dressed = new Dictionary<int, int>();
        Game.Stepped += NoteUnits;

        MatchRoutine.Play(Game, ModeType.Ranked).RewardController?.ApplyAll();

        Assert.NotEmpty(dressed);
        Assert.All(dressed, unit => Assert.Equal(3, unit.Value));
        Game.CheckAgreement();

        void NoteUnits()
        {
            foreach (var unit in Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetParticipants().GetLocalParticipantController()?.GetParticipant().GetArmy().Values ?? [])
                if (UserArmyModule.instance.HasInCollection(unit.MonsterData.monsterId))
                    dressed[unit.MonsterData.monsterId] = unit.MonsterData.EquippedItems.Count;
        }
    }

    [Fact]
    public void The_daily_routine_upgrades_dresses_and_forges()
    {
        Game.UnlockForge();
        Game.Grant("magic_equip", "pleat_button_rare_1_m", 1);
        Game.Grant("item", "enchanting_stone_rare", 5);
        Game.GrantEquipment("paper_hat_1*2 wicker_ring_1*3");

        var deeds = new ForgeRoutine().Live(Game, 1, _chance).ToList();

        Assert.Equal(["keepsake upgrade", "outfit", "craft"], deeds.Select(deed => deed.Split(" x ")[^1]));
        Assert.Contains("pleat_button_rare_2_m", UserArmyModule.instance.GetMonster(1)!.AppliedItems);
    }

    private static int CountPieces() =>
        Forge.GetEquipCollectionWithoutMagicItems(false).Sum(stack => stack.Count) + Friends.Sum(friend => friend.EquippedItems.Count(item => !item.IsMagical));

    private static List<string> Describe() =>
    [
        .. Friends.Select(friend => $"{friend.monsterId}: {friend.GetMight()}, {string.Join(' ', friend.AppliedItems.Order())}").Order(),
        .. Forge.GetEquipCollectionWithMagicItems(false, 1).Select(stack => $"{stack.UID} x{stack.Count}").Order(),
    ];

    private T Any<T>(IReadOnlyList<T> choices) => choices[_chance.Next(choices.Count)];

    private EquipStaticData AnyCheapItem() => Any(EquipDataHelper.GetAllItems(false).FindAll(item => item is { Rarity: ItemRarity.Common, innerId: 1 }));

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
        var item = Any([AnyCheapItem().ConvertToEquipData(), .. MagicItemModule.instance.GetAllEquips()]);
        if (item.MonsterFits(friend))
            friend.EquipItem(item.SlotId, item);
    }

    private void TakeOff()
    {
        if (Any(Friends) is { HasEquip: true } friend)
            friend.RemoveItem(Any(friend.EquippedItems).SlotId);
    }

    private void DressBest() => CreateBestSetUtils.CreateBestSet(equipAfterCreating: true, Any(Friends));

    private void Report() => MetaGameAdapter.ApplyItemChanges(Any(Friends));

    /// <summary>Refused when the player lacks a component.</summary>
    private void Craft()
    {
        var components = Enumerable.Range(0, 3).Select(_ => new EquipData(AnyCheapItem(), isEquipped: _chance.Next(3) == 0, count: 1)).ToList();
        if (((ForgeModule)Forge).UserData.Craft(components) != null)
            _pieces -= components.Count - 1;
    }

    /// <summary>Refused when the salt has run out.</summary>
    private void Upgrade()
    {
        if (_chance.Next(30) == 0)
            MagicItemModule.instance.UpgradeMagicItem(MagicItemModule.instance.GetAllEquips().Single().UID);
    }
}
