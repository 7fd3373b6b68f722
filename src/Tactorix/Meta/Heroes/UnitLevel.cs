namespace Tactorix.Meta.Heroes;

// TODO: a beginning: a foil has a picture, not particles of its own.

/// <summary>A monster's promotion as a number, in canvases.</summary>
public sealed class UnitLevel : SceneNode
{
    // From the blueprint.
    private CanvasText label = null!;
    private CanvasGroup? foil;
    private float effectTime = 0.3f;

    public void SetLevelText(string text) => label.Text = text;

    public void UpdateFoilEffect(bool isFoiled)
    {
        if (foil != null)
            foil.Owner.SetActive(isFoiled);
    }

    public void ShowEffect() => Fade(1);

    public void HideEffect() => Fade(0);

    private void Fade(float alpha)
    {
        if (foil is { Owner.ActiveSelf: true } shown)
            shown.FadeTo(alpha, effectTime);
    }
}
