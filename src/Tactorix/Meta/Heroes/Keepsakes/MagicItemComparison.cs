/*
 * Sets two states of a keepsake side by side. Init decides once for both sides whether stars or
 * rarity names are shown, then pairs the stats by their position in the two lists. Each row is a
 * MagicEquipUpgradeStat that shows one pair, or hides itself when there is nothing left for it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;

namespace Tactorix.Meta.Heroes.Keepsakes;

/// <summary>A keepsake before and after a step: its stars, or its rarities where those differ, and its stats.</summary>
public sealed class MagicItemComparison : SceneNode
{
    // From the blueprint.
    private CanvasText _oldRarityLabel = null!, _newRarityLabel = null!;
    private Transform _oldStarsContainer = null!, _newStarsContainer = null!;
    private Color _starLockedColor, _starUnlockedColor;
    private List<MagicEquipUpgradeStat> _upgradeStats = [];

    public void Init(MagicEquipData before, MagicEquipData after, bool isMelee)
    {
        // Within one rarity the stars tell the difference; as soon as the rarities differ, their
        // names are shown instead.
        var showsStars = before.Rarity == after.Rarity;
        ShowGrade(before, _oldStarsContainer, _oldRarityLabel, showsStars);
        ShowGrade(after, _newStarsContainer, _newRarityLabel, showsStars);
        foreach (var (i, row) in _upgradeStats.Index())
        {
            // The later state decides how many rows are used. With two stats before, three after
            // and five rows, the first two compare, the third has no old value, and the last two
            // are hidden.
            if (i < after.ItemStatUpgrades.Count)
                row.Init(isMelee, before.ItemStatUpgrades.ElementAtOrDefault(i), after.ItemStatUpgrades[i]);
            else
                row.InitEmpty();
        }
    }

    private void ShowGrade(MagicEquipData item, Transform stars, CanvasText rarity, bool showsStars)
    {
        // Just one of the two is visible, but both are filled, so neither keeps the look of an
        // earlier item.
        stars.Owner.SetActive(showsStars);
        rarity.Owner.SetActive(!showsStars);
        MagicItemHeader.ShowRarity(rarity, item.Rarity);
        // A star value of 3 with five children lights the first three. The container's children
        // must all carry an image.
        for (var i = 0; i < stars.ChildCount; i++)
            stars[i].Get<CanvasImage>()!.Color = i < item.star ? _starUnlockedColor : _starLockedColor;
    }
}

/// <summary>One stat before and after.</summary>
public sealed class MagicEquipUpgradeStat : SceneNode
{
    private EquipStatElementCNVS _oldStat = null!, _newStat = null!; // from the blueprint

    /// <param name="oldStat">Null for a stat that the step adds.</param>
    public void Init(bool isMelee, IPromoteEntity<float>? oldStat, IPromoteEntity<float> newStat)
    {
        // The row may have been hidden by InitEmpty for an item with fewer stats.
        Owner.SetActive(true);
        if (oldStat == null)
            _oldStat.InitEmpty();
        else
            _oldStat.InitMagic(isMelee, oldStat, 0, showPlusSign: true, showGlowIcons: true);
        _newStat.InitMagic(isMelee, newStat, 0, showPlusSign: true, showGlowIcons: false);
    }

    public void InitEmpty() => Owner.SetActive(false);
}
