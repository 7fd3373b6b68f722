/*
 * Maps types of changes to handlers that rewrite the player's monsters in ArmyBit and the unworn
 * and magic items in ItemBit. GenericRule books costs and rewards before a type's own rule, so the
 * handlers deal only with what is left. A step that the profile doesn't allow is noted in Breaches
 * and still carried out, with counts stopping at 0. Might isn't calculated here but taken from the
 * client's change by NoteMight.
 */
using Tactorix.Net;
using Tactorix.Server.Leagues;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Monsters, their promotions and what they wear.</summary>
internal static class ArmyRules
{
    /// <summary>
    /// Compared by exact case: Pieces leaves out "12_m" but not "12_M".
    /// </summary>
    private const string MagicEnding = "_m";

    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.RecalculateTotalPower] = NoteMight,
        [UpdateActionType.PromoteMonster] = (changes, action) =>
        {
            var monster = changes.Monster(action.Text("monster_id"));
            monster.Raise("promote_num", 1);
            // Checked after the raise, so PromoteMax itself is allowed: with a limit of 5, going
            // from 4 to 5 passes, and going to 6 is stored but noted.
            if (Json.Number(monster["promote_num"]) > LeagueTable.Of(changes.Content).Get(changes.League).PromoteMax)
                changes.Breaches.Add("a monster promoted beyond its league");
            monster.Raise("souls", -action.Number("promote_souls"));
            // Cloned because a JSON node can have only one parent, and this one still belongs to
            // the action.
            monster["promote_power"] = action.Find("monster_power")?.DeepClone();
            // The equipment values return to those of a new monster, but applied_items stays as it
            // is.
            monster["equip_power"] = 0;
            monster["equip_set_multiplier"] = 1.0;
            NoteMight(changes, action);
        },
        [UpdateActionType.EnableToPromote] = (changes, action) =>
        {
            foreach (var id in action.List("monster_ids"))
                changes.Monster($"{Json.Number(id)}")["is_unlocked"] = true;
        },
        [UpdateActionType.ChangeMonsterEquip] = ChangeEquip,
        [UpdateActionType.CraftItem] = (changes, action) =>
        {
            foreach (var (part, count) in action.Map("craft_components"))
                TakePieces(changes, part, Json.Number(count));
        },
        [UpdateActionType.UpgradeMagicEquip] = UpgradeMagic,
        [UpdateActionType.DisassembleMagicEquip] = (changes, action) =>
            changes.Bit("ItemBit").List("magicEquipCollection").RemoveOne(action.Text("equip_id")),
    };

    /// <summary>
    /// The highest might only ever rises here: a might of 500 after a highest of 800 changes
    /// armyPower alone. Without army_power in the change, both stay.
    /// </summary>
    private static void NoteMight(Changes changes, UpdateAction action)
    {
        if (action.Find("army_power") is not { } might)
            return;
        var army = changes.Bit("ArmyBit");
        army["armyPower"] = Json.Number(might);
        if (Json.Number(might) > Json.Number(army["maxArmyPower"]))
            army["maxArmyPower"] = Json.Number(might);
    }

    /// <summary>
    /// The collection counts only items that no monster wears, so each item put on changes it; magic items are not counted there.
    /// </summary>
    private static void ChangeEquip(Changes changes, UpdateAction action)
    {
        // The data also holds other fields; an entry is an outfit only if its key is a whole
        // number and its value an object.
        var outfits = action.Data.Where(entry => int.TryParse(entry.Key, out _) && entry.Value is JsonObject).ToList();
        // Everybody undresses first: a piece may have gone from one of them to another.
        foreach (var (monsterId, _) in outfits)
            foreach (var piece in Pieces(changes.Monster(monsterId).Map("applied_items")))
                changes.Bit("ItemBit").Map("equipCollection").Raise(piece, 1);
        // Example: the only sword goes from monster 1 to monster 2. Undressing raises its count
        // from 0 to 1, and dressing lowers it to 0 again. The other way round, a breach would be
        // noted and a count of 1 left over.
        foreach (var (monsterId, worn) in outfits)
        {
            foreach (var piece in Pieces(worn!.AsObject()))
                TakePieces(changes, piece, 1);
            changes.Monster(monsterId)["applied_items"] = worn.DeepClone();
        }
        NoteMight(changes, action);

        static IEnumerable<string> Pieces(JsonObject outfit) =>
            outfit.Select(slot => Json.Text(slot.Value)).Where(id => id.Length > 0 && !id.EndsWith(MagicEnding, StringComparison.Ordinal));
    }

    private static void TakePieces(Changes changes, string uid, int count)
    {
        var unworn = changes.Bit("ItemBit").Map("equipCollection");
        // A count below 1 is a breach too, and the Math.Max below keeps a negative one from adding
        // pieces. Taking 3 where 2 are leaves 0.
        if (count < 1 || Json.Number(unworn[uid]) < count)
            changes.Breaches.Add($"{count} {uid} taken, {Json.Number(unworn[uid])} there");
        unworn.Raise(uid, -Math.Max(0, count));
    }

    /// <summary>The monster that wears the old item gets the new one.</summary>
    private static void UpgradeMagic(Changes changes, UpdateAction action)
    {
        var old = action.Text("equip_id");
        changes.Bit("ItemBit").List("magicEquipCollection").RemoveOne(old);
        // The new item is the first reward with a text as its id; without one, the old item is
        // gone and no outfit changes.
        var made = action.List("rewards").OfType<JsonObject>()
            .Select(reward => Json.Text(reward["id"]))
            .FirstOrDefault(id => id.Length > 0);
        if (made == null)
            return;
        foreach (var (_, monster) in changes.Bit("ArmyBit").Map("collection"))
            if (monster?["applied_items"] is JsonObject items
                && items.FirstOrDefault(item => Json.Text(item.Value) == old) is { Key: { } slot })
            {
                items[slot] = made;
                // Only one copy was removed above, so only the first wearer is changed.
                return;
            }
    }
}
