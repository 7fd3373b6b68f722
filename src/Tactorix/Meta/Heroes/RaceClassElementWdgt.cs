namespace Tactorix.Meta.Heroes;

/// <summary>The badge of a race or a class in widgets.</summary>
public sealed class RaceClassElementWdgt : RaceClassBadge
{
    // From the blueprint.
    private SpriteWidget mainIcon = null!;
    private List<SpriteWidget> coloredSprites = [];
    private List<LabelWidget> coloredLabels = [];

    /// <summary>By the badge's scale in the world.</summary>
    public int width => (int)MathF.Round(mainIcon.Width * Transform.LossyScale.X);

    /// <summary>By the badge's own scale.</summary>
    public int height => (int)MathF.Round(mainIcon.Height * Transform.LocalScale.Y);

    protected override void SetSprite(string sprite) => mainIcon.SpriteName = sprite;

    protected override void SetColors(Color icon, Color parts)
    {
        mainIcon.Color = icon;
        foreach (var sprite in coloredSprites)
            sprite.Color = parts;
        foreach (var label in coloredLabels)
            label.Color = parts;
    }
}
