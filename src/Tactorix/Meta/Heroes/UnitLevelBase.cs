namespace Tactorix.Meta.Heroes;

/// <summary>A monster's promotion as a number, which shines when the monster is foiled.</summary>
public abstract class UnitLevelBase : SceneNode
{
    // From the blueprint.
    private SceneItem _foilEffectParent = null!;
    private int foilEffectDepth = 1;
    private float _timeToShowEffect = 0.2f, _timeToHideEffect = 0.1f;

    private protected FoilEffect Foil { get; } = new();

    public void Init(string level, bool isFoiled)
    {
        SetLevelText(level);
        UpdateFoilEffect(isFoiled);
    }

    public abstract string GetFoilEffectName();

    public abstract void SetLevelText(string text);

    public virtual void UpdateFoilEffect(bool isFoiled)
    {
        if (isFoiled)
            Foil.Show(GetFoilEffectName(), _foilEffectParent, foilEffectDepth);
        else
            PushFoilEffect();
    }

    public void ShowEffect() => Foil.FadeTo(1, _timeToShowEffect);

    public void HideEffect() => Foil.FadeTo(0, _timeToHideEffect);

    public void PushFoilEffect() => Foil.Push(_foilEffectParent);

    /// <summary>For owners that release the unit's display.</summary>
    public void Dispose() => PushFoilEffect();

    protected override void OnDestroyed() => PushFoilEffect();
}
