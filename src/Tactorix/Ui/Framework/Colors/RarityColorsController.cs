using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;

namespace Tactorix.Ui.Framework.Colors;

/// <summary>The colours of rarities and of other names. White if none is set. A component of the main scene.</summary>
public sealed class RarityColorsController : SceneNodeExt, IRarityColors
{
    private const string BattlefieldCommonColor = "BattleFieldCommon";

    // Set by the blueprint.
    private readonly List<ItemRarityColor> itemColors = [];
    private readonly List<MonsterRarityColor> monsterColors = [];
    private readonly List<CustomColor> customColors = [];

    /// <summary>Null until the main scene has started.</summary>
    public static RarityColorsController? Instance { get; private set; }

    /// <summary>The item colour of the main scene's controller; white where there is none.</summary>
    public static Color GetColor(ItemRarity rarity) => Instance.Live()?.GetItemColor(rarity) ?? Color.White;

    /// <summary>The same for friends, hosts and arenas.</summary>
    public static Color GetColor(Rarity rarity) => Instance.Live()?.GetMonsterColor(rarity) ?? Color.White;

    /// <summary>Lighter, for letters on felt and ribbons.</summary>
    public static Color GetLabelColor(Rarity rarity) => Color.Lerp(GetColor(rarity), Color.White, 0.5f);

    /// <summary>Darker, for letters on paper.</summary>
    public static Color GetPaperColor(ItemRarity rarity) => Color.Lerp(GetColor(rarity), Color.Black, 0.4f);

    public Color GetMonsterColor(Rarity rarity)
    {
        foreach (var entry in monsterColors)
            if (entry.rarity == rarity)
                return entry.color;
        return Color.White;
    }

    /// <inheritdoc/>
    public Color GetBattleFieldMonsterColor(Rarity rarity) =>
        rarity == Rarity.COMMON && Custom(BattlefieldCommonColor) is { } own ? own.Color : GetMonsterColor(rarity);

    /// <summary>Light enough to be read on felt, and on a card of the same rarity.</summary>
    public Color GetLetterColor(Rarity rarity) => Color.Lerp(GetBattleFieldMonsterColor(rarity), Color.White, 0.6f);

    public Color GetItemColor(ItemRarity rarity)
    {
        foreach (var entry in itemColors)
            if (entry.rarity == rarity)
                return entry.color;
        return Color.White;
    }

    public Color GetCustomColor(string colorName) => Custom(colorName)?.Color ?? Color.White;

    protected override void OnStarted()
    {
        Instance = this;
        Locator.Register<IRarityColors>(this);
    }

    private CustomColor? Custom(string name) => customColors.Find(entry => entry.customName == name);
}

public sealed record MonsterRarityColor
{
    public required Rarity rarity { get; init; }
    public required Color color { get; init; }
}

public sealed record ItemRarityColor
{
    public required ItemRarity rarity { get; init; }
    public required Color color { get; init; }
}

public sealed record CustomColor
{
    public required string customName { get; init; }
    public required Color Color { get; init; }
}
