namespace Tactorix.Ui.Effects.Shaders;

/// <summary>What an object seems to be made of.</summary>
public enum MaterialType
{
    Stone,
    Wood,
    Sand,
    White,
    WhiteNoShake,
    GoldNoShake,
}

/// <summary>Turns an object into another material and leaves it so until <see cref="Revert"/>.</summary>
public sealed class MaterializationAnimator(MaterialType type, float duration, Ease ease, float endValue) : ShaderAnimatorCore
{
    private const float GoldStart = 0.9f;

    /// <summary>Gold fades away; everything else rises.</summary>
    public override void Animate()
    {
        var (from, to) = type == MaterialType.GoldNoShake ? (GoldStart, 0f) : (0f, endValue);
        SetShader(ShaderOf(type));
        SetParameter("_Alpha", 0);
        Move(from, to, duration, ease);
    }

    /// <summary>Gives the object its own look back, at once or by a tween from the full effect.</summary>
    public void Revert(float time, Ease by)
    {
        if (time == 0)
            ResetEffect();
        else
            Move(1, 0, time, by).OnComplete(ResetEffect);
    }

    private static string ShaderOf(MaterialType type) => "SprFx/Standard/" + type switch
    {
        MaterialType.Stone => "StoneFX",
        MaterialType.Sand => "SandFX",
        MaterialType.White => "WhiteFX",
        MaterialType.WhiteNoShake => "WhiteFXNoShake",
        MaterialType.GoldNoShake => "GoldFX",
        _ => "WoodFX",
    };

    private Tween Move(float from, float to, float time, Ease by)
    {
        SetParameter("_Distortion", from);
        return Tween.Float(() => from, value => SetParameter("_Distortion", value), to, time).SetEase(by);
    }
}
