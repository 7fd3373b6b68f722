using System.Numerics;
using System.Runtime.CompilerServices;

namespace Enginekit;

/// <summary>A way to draw, found by name. All of them are branches of one program, so changing between them costs nothing.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> Known = new(new Shader[]
    {
        new("Widgets/TransparentColoured", Effect.None, ("GRAYSCALE_ON", Effect.Gray), ("FILLCOLOR_ON", Effect.Fill)),
        Skeleton("Rigkit/Skeleton"),
        Skeleton("Rigkit/Skeleton (ZWrite)"), // there is no depth buffer: both look the same
        new("SprFx/Standard/StoneFX", Effect.Stone),
        new("SprFx/Standard/WoodFX", Effect.Wood),
        new("SprFx/Standard/SandFX", Effect.Sand),
        new("SprFx/Standard/WhiteFX", Effect.WhiteFlash),
        new("SprFx/Standard/WhiteFXNoShake", Effect.WhiteFlash),
        new("SprFx/Standard/GoldFX", Effect.GoldFlash),
        new("MyEffects/GlobalBlink", Effect.Blink) { NeedsFrame = true },
        new("MyEffects/GlobalBlinkHorisontal", Effect.BlinkAcross) { NeedsFrame = true },
        new("Maps/Sectors", Effect.Sectors),
        new("Particles/Tinted", Effect.Tint),
        new("Particles/Noise", Effect.Noise) { NeedsTime = true },
    }.Select(s => KeyValuePair.Create(s.Name, s)));

    private readonly Effect _always;
    private readonly (string Keyword, Effect Effect)[] _byKeyword;

    private Shader(string name, Effect always, params (string, Effect)[] byKeyword)
    {
        Name = name;
        _always = always;
        _byKeyword = byKeyword;
    }

    public string Name { get; }

    /// <summary>The effect covers everything that is drawn as a whole, instead of each sprite.</summary>
    internal bool NeedsFrame { get; private init; }

    /// <summary>The effect moves by itself.</summary>
    internal bool NeedsTime { get; private init; }

    public static Shader? Find(string name) => Known.GetValueOrDefault(name);

    /// <summary>The number behind a property's name, the same for all shaders.</summary>
    public static int PropertyId(string name) => ShaderProperty.Id(name);

    /// <summary>The branch of the program that the material's keywords choose. Of the two of widgets both may be on.</summary>
    internal Effect EffectOf(Material material)
    {
        var effect = _always;
        foreach (var (keyword, branch) in _byKeyword)
        {
            if (material.HasKeyword(keyword))
                effect = effect == Effect.Gray ? effect | branch : branch;
        }
        return effect;
    }

    private static Shader Skeleton(string name) => new(name, Effect.None, ("FROZEN_ON", Effect.Frozen), ("GRAYSCALE_ON", Effect.Grayscale),
        ("DARKSCALE_ON", Effect.Darkscale), ("GOLD_ON", Effect.Gold), ("MIXEDGOLD_ON", Effect.MixedGold), ("WHITE_ON", Effect.White));
}

/// <summary>The branches of the one program; its source knows them by these numbers.</summary>
internal enum Effect : byte
{
    None,
    Gray = 1,
    Fill = 2,
    GrayAndFill = Gray | Fill,
    Tint,
    Frozen,
    Grayscale,
    Darkscale,
    Gold,
    MixedGold,
    White,
    Stone,
    Wood,
    Sand,
    WhiteFlash,
    GoldFlash,
    Blink,
    BlinkAcross,

    /// <summary>
    /// Covers the sectors of a map after "_CurrentSector" with mist. The pattern's red channel is 16 times the number of the sector.
    /// </summary>
    Sectors,

    /// <summary>Makes drifting patches transparent. "_Noise_ST" scales and shifts them.</summary>
    Noise,
}

/// <summary>The parameters of an effect, as one row of vectors. <see cref="ShaderProperty"/> assigns the places.</summary>
[InlineArray(Length)]
internal struct EffectRow : IEquatable<EffectRow>
{
    public const int Length = 14; // the rest of a row describes the clip
    private Vector4 _first;

    public readonly bool Equals(EffectRow other) => ((ReadOnlySpan<Vector4>)this).SequenceEqual(other);
    public override readonly bool Equals(object? o) => o is EffectRow other && Equals(other);

    public override readonly int GetHashCode()
    {
        var hash = new HashCode();
        foreach (var value in this)
            hash.Add(value);
        return hash.ToHashCode();
    }
}
