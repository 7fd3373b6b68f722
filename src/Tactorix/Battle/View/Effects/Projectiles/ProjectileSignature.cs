using System.Globalization;

namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>
/// What flies, and how: the name of an effect or of a sprite; "[fx]" makes it an effect, another word in such brackets a sprite; a
/// number in round brackets bends its way, as in "fx_shot_mage[fx](0.3)".
/// </summary>
internal readonly record struct ProjectileSignature(string Name, ProjectileAnimation.ProjectileType Type, float Arc)
{
    public static ProjectileSignature Parse(string signature, ProjectileAnimation.ProjectileType defaultType)
    {
        var name = signature;
        var kind = Take(ref name, '[', ']', signature);
        var arc = Take(ref name, '(', ')', signature);
        var bend = 0f;
        if (arc != null && !float.TryParse(arc, NumberStyles.Float, CultureInfo.InvariantCulture, out bend))
            Complain(signature);
        var type = kind == null ? defaultType : kind == "fx" ? ProjectileAnimation.ProjectileType.Effect : ProjectileAnimation.ProjectileType.Sprite;
        return new(name, type, bend);
    }

    /// <summary>Cuts the text in brackets out of the name and answers it; null without brackets.</summary>
    private static string? Take(ref string name, char open, char close, string signature)
    {
        var from = name.IndexOf(open);
        if (from < 0)
            return null;
        var to = name.IndexOf(close, from);
        if (to < 0)
        {
            Complain(signature);
            return null;
        }
        var inside = name[(from + 1)..to];
        name = name.Remove(from, to - from + 1);
        return inside;
    }

    private static void Complain(string signature) => Log.Error($"Failed to parse projectile signature {signature}");
}
