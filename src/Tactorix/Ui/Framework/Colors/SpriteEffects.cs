namespace Tactorix.Ui.Framework.Colors;

/// <summary>Greys the sprite on its item, or fills it with a colour. The sprite gets a material of its own for that.</summary>
public sealed class SpriteEffects : SceneNode
{
    private Material? _material;

    // From the blueprint.
    private bool _enableGrayscale, _enableFillColor;
    private float _grayscaleAmount, _fillColorAmount;
    private Color _grayscaleColor = Color.White, _fillColor = Color.White;

    /// <param name="amount">0 leaves the colours, 1 takes them all.</param>
    public void ApplyGrayscale(float amount)
    {
        _grayscaleAmount = amount;
        _enableGrayscale = MathF.Abs(amount) > 0.0001f;
    }

    protected override void OnEnabled()
    {
        if (_material != null || Get<SpriteWidget>() is not { } sprite)
            return;
        sprite.Material = _material = new(Shader.Find("Widgets/TransparentColoured")!) { Name = nameof(SpriteEffects) };
        sprite.OnDraw += SetValues;
    }

    private void SetValues(Material material)
    {
        material.SetKeyword("GRAYSCALE_ON", _enableGrayscale);
        material.Set("_GrayscaleEffectAmount", _grayscaleAmount);
        material.Set("_GrayscaleColor", _grayscaleColor);
        material.SetKeyword("FILLCOLOR_ON", _enableFillColor);
        material.Set("_FillColorAmount", _fillColorAmount);
        material.Set("_FillColor", _fillColor);
    }
}
