namespace Tactorix.Battle.View;

/// <summary>What the pictures of skills have in common.</summary>
public static class EffectAnimationUtils
{
    public static FreezeShaderType GetFreezeTypeByString(string text) => text switch
    {
        "stun" => FreezeShaderType.Stun,
        "poison" => FreezeShaderType.Poison,
        _ => FreezeShaderType.Freeze,
    };
}
