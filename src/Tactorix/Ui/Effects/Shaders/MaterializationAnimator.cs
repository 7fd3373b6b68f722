namespace Tactorix.Ui.Effects.Shaders;

/// <summary>The material that an object is shown in.</summary>
public enum MaterialType
{
    Stone,
    Wood,
    Sand,
    White,
    WhiteNoShake,
    GoldNoShake,
}

/// <summary>Fades an object into another material. The effect stays until <see cref="Revert"/>.</summary>
public sealed class MaterializationAnimator(MaterialType type, float duration, Ease ease, float endValue) : ShaderAnimatorCore
{
    private const float GoldStart = 0.9f;

    /// <summary>The gold effect fades out; all others fade in.</summary>
    public override void Animate()
    {
        var (from, to) = type == MaterialType.GoldNoShake ? (GoldStart, 0f) : (0f, endValue);
        SetShader(ShaderOf(type));
        SetParameter("_Alpha", 0);
        Move(from, to, duration, ease);
    }

    /// <summary>Restores the object's own materials, at once if the time is 0, otherwise after fading from the full effect.</summary>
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
