using Tactorix.Config.Texts;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>The rarities of monsters in the player's language.</summary>
public static class RarityHelper
{
    public static string GetName(Rarity rarity) => Localization.Localize($"#monster_rarity_{rarity}");

    /// <summary>The coloured plural name.</summary>
    public static string GetColoredManyName(Rarity rarity) => Localization.Localize($"#monster_rarity_many_colored_{rarity}");

    public static string GetTextSprite(Rarity rarity) => MonsterDataUtils.GetTextSpriteByRarity(rarity);
}
