using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Config.Pve;

/// <summary>The figure that leads a side in battle: a player's warlord or a boss.</summary>
public interface IBattleWarlordData
{
    Rarity Rarity { get; }
    string Id { get; }
    string? AppearEffect { get; }
    string? DisappearEffect { get; }
    string Image { get; }
    string? PortraitImage { get; }

    /// <summary>The portrait, or the figure where there is none.</summary>
    string TryGetPortraitImage();

    /// <summary>A random one of its sounds; null when it has none. The same holds for the others.</summary>
    string? GetVictorySound();
    string? GetGreetSound();
    string? GetFarewellSound();
    string? GetNewSlotSound();
    string GetName();
}

/// <summary>The player's warlords, as the campaign needs them.</summary>
public interface IWarlords
{
    /// <summary>In the table's order.</summary>
    IEnumerable<IBattleWarlordData> Warlords { get; }

    /// <summary>Throws when the table has none.</summary>
    IBattleWarlordData GetDefaultWarlord();
}
