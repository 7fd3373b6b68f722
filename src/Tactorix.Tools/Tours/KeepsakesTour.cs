/*
 * Gives the player one keepsake with enchanting stones and follows it through the windows in which
 * it is unlocked, put on and upgraded twice. Each window is reached from the one before, so the
 * clicks depend on their order. ReadAll then reads the texts of the relic items in the tab and in
 * the upgrade window.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Player.Items;

namespace Tactorix.Tools.Tours;

/// <summary>A keepsake is found, put on and improved up to its next rarity.</summary>
internal sealed class KeepsakesTour : Tour
{
    protected override void Walk()
    {
        Game.Receive("magic_equip pleat_button_rare_4_m 1", "resource enchanting_stone_rare 90", "resource enchanting_stone_epic 8");
        MagicItemModule.instance.ShowUnlockWindow("pleat_button_rare_4_m", () => { });
        Game.UntilShown<MagicItemUnlockWindow>();
        Game.Rest();
        Look();
        Game.Click("Activate");
        Game.UntilShown<MonsterInfoWindow>();
        Game.Rest();
        Game.Tap("Sheet/KeepsakePage/Action");
        Game.Rest(2);
        Look("keepsake");
        Game.Tap("Sheet/KeepsakePage/Action");
        // The strings only name the looks; both passes make the same clicks. Each pass looks
        // before the upgrade and again at its result, under one name.
        foreach (var step in (string[])["star", "rarity"])
        {
            Look(step);
            Game.Click("Card/Upgrade");
            Game.UntilShown<MagicItemUpgradeResultWindow>();
            Game.Rest();
            Look(step);
            Game.Back();
            Game.Rest();
        }
        Game.Tap("Leave");
        ReadAll();
    }

    private void ReadAll()
    {
        var all = MagicEquipDataHelper.GetAllItems()
            .Where(item => item.Rarity == ItemRarity.Relic)
            .Select(item => new MagicEquipData(item, MagicEquipData.MaxStars)).ToList();
        foreach (var item in all)
        {
            // Works on the instance of the window that Walk opened earlier.
            MonsterInfoWindow.instance.TabsView.MagicEquipPage.InitializeAndOpen(OwnerOf(item), item);
            Game.Rest(0.2f);
            Read("the tab of " + item.Id);
        }
        foreach (var item in all)
        {
            MagicItemUpgradeWindow.ShowMagicEquipUpgradeWindow(item, OwnerOf(item));
            Game.Rest(0.5f);
            Read("the next step of " + item.Id);
        }

        // Creates the monster that the item names, so the reading doesn't depend on which monsters
        // the player has.
        static MonsterData OwnerOf(MagicEquipData item) => MonsterDataUtils.CreateMonster(item.MonsterId, 1, 1, useFoil: false);
    }
}
