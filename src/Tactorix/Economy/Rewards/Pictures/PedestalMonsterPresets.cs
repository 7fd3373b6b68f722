/*
 * Finds stored positions and scales, for figures by animation id and for podiums by rarity. Both
 * lookups return null when nothing is listed, so callers need their usual placement at hand.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>Places and sizes for those figures and podiums that don't fit a pedestal's usual ones.</summary>
public sealed class PedestalMonsterPresets : SettingsAsset
{
    // From the file.
    private readonly List<MonsterPresetData> _monsterPresets = [];
    private readonly List<PodiumPresetData> _podiumPresets = [];

    /// <summary>
    /// The first entry with the id wins if several share it.
    /// </summary>
    public MonsterPresetData? GetMonsterPresetById(string? presetId) =>
        string.IsNullOrEmpty(presetId) ? null : _monsterPresets.Find(preset => preset.monsterAnimationId == presetId);

    public PodiumPresetData? GetPodiumPresetByRarity(Rarity rarity) => _podiumPresets.Find(preset => preset.monsterRarity == rarity);
}

public sealed record MonsterPresetData
{
    public required string monsterAnimationId { get; init; }
    public Vector2 monsterPosition { get; init; }
    /// <summary>
    /// An entry that leaves out the scale keeps the figure at its own size rather than shrinking it
    /// to zero.
    /// </summary>
    public Vector3 monsterScale { get; init; } = Vector3.One;
}

public sealed record PodiumPresetData
{
    public required Rarity monsterRarity { get; init; }
    public Vector2 podiumPosition { get; init; }
    public Vector3 podiumScale { get; init; } = Vector3.One;
}
