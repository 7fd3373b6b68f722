/*
 * Stores where and how large each monster's big figure is drawn, keyed by animation id. A caller
 * builds the id with GetAnimationId, looks up the preset and applies it to the picture's
 * transform. Without a preset the lookup gives null, and the caller decides what then happens.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>Position and size of each monster's large figure.</summary>
public sealed class UnlockMonsterBigPresets : SettingsAsset
{
    private const int Monsters = 60;

    private readonly List<MonsterPresetData> _monsterPresets = [];

    /// <summary>The name of the friend's large figure.</summary>
    public static string GetAnimationId(MonsterData monster) => GetAnimationId(monster.GetAnimationName());

    /// <summary>
    /// Lookups compare the whole id, suffix included: the figure "knight" is found only as
    /// "knight_big".
    /// </summary>
    public static string GetAnimationId(string figure) => figure + "_big";

    public MonsterPresetData? GetMonsterPresetById(string? presetId) =>
        string.IsNullOrEmpty(presetId) ? null : _monsterPresets.Find(preset => preset.monsterAnimationId == presetId);

    /// <summary>For authoring: adds a default preset for every friend.</summary>
    public void InitMonstersList() => _monsterPresets.AddRange(Enumerable.Range(1, Monsters).Select(id => new MonsterPresetData
    {
        monsterAnimationId = GetAnimationId(MonsterDataUtils.CreateMonster(id, 1, 1, useFoil: true)),
    }));

    public sealed record MonsterPresetData
    {
        public required string monsterAnimationId { get; init; }
        public Vector2 monsterPosition { get; init; } = new(39, -230);
        public Vector2 monsterScale { get; init; } = new(2.45f, 2.45f);

        public void ApplyTo(RectTransform picture)
        {
            picture.AnchoredPosition = monsterPosition;
            // The preset scales just X and Y; Z is set to 1.
            picture.LocalScale = new(monsterScale, 1);
        }
    }
}
