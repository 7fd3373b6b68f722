using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;

namespace Tactorix.Meta.Equipment;

/// <summary>
/// A cell "required_level": the promotion that monsters of each rarity need, from the common ones on. Throws for an entry that is
/// no number: without it the others would belong to the wrong rarities.
/// </summary>
internal sealed class PromoteLocks(string cell)
{
    public const int Never = -1;

    private readonly List<int> _locks = MyUtil.StringToStringList(cell).ConvertAll(Cells.Int);

    /// <summary>Null when the cell has no number for the rarity.</summary>
    public int? this[Rarity rarity] => (int)rarity >= 1 && (int)rarity <= _locks.Count ? _locks[(int)rarity - 1] : null;

    public bool Fits(MonsterData monster) => this[monster.rarity] is not { } needed || (needed != Never && monster.promote_num >= needed);

    public bool IsUnattainable(MonsterData monster) => this[monster.rarity] == Never;

    public string? Describe(MonsterData monster) => this[monster.rarity] is { } needed
        ? Localization.Localize("#item_level_lock_descr").Replace("%level%", needed.ToString(CultureInfo.InvariantCulture))
        : null;
}
