using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The colours of each rarity behind a new friend or keepsake. A rarity that the blueprint lacks is reported, and black.</summary>
public sealed class UnlockMonsterVisualHelper : SceneNode
{
    // From the blueprint.
    private List<ColorElement> colorElements = [];
    private List<ColorFadeElement> colorFadeElements = [];

    public ColorElement GetTopElementStyle(Rarity rarity) =>
        colorElements.Find(element => element.rarity == rarity) ?? Missing<ColorElement>(rarity);

    public ColorFadeElement GetTopFadeElementStyle(Rarity rarity) =>
        colorFadeElements.Find(element => element.rarity == rarity) ?? Missing<ColorFadeElement>(rarity);

    /// <summary>Gives the gradients the rarity's colours at the times of the first one's keys. Each keeps its own alpha keys.</summary>
    /// <param name="gradients">With four colour keys.</param>
    /// <param name="fades">With two.</param>
    public void Paint(Rarity rarity, IReadOnlyList<MeshGradient> gradients, IReadOnlyList<MeshGradient> fades)
    {
        var style = GetTopElementStyle(rarity);
        var fade = GetTopFadeElementStyle(rarity);
        Paint(gradients, [style._color0, style._color1, style._color2, style._color3]);
        Paint(fades, [fade._color0, fade._color0]);
    }

    private static void Paint(IReadOnlyList<MeshGradient> gradients, Color[] colors)
    {
        var keys = colors.Select((color, i) => new ColorKey(gradients[0].Gradient.ColorKeys[i].Time, color)).ToList();
        foreach (var effect in gradients)
            effect.Gradient = new(keys, effect.Gradient.AlphaKeys);
    }

    private static T Missing<T>(Rarity rarity)
        where T : new()
    {
        MyUtil.ThrowExceptionOnDevOrLogError($"Have no rarity {rarity} in UnlockMonsterVisualHelper");
        return new();
    }

    public sealed record ColorElement
    {
        public Rarity rarity { get; init; }
        public Color _color0 { get; init; }
        public Color _color1 { get; init; }
        public Color _color2 { get; init; }
        public Color _color3 { get; init; }
    }

    public sealed record ColorFadeElement
    {
        public Rarity rarity { get; init; }
        public Color _color0 { get; init; }
    }
}
