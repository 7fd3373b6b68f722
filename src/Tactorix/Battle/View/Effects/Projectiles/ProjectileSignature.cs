using System.Globalization;

namespace Tactorix.Battle.View.Effects.Projectiles;

/// <summary>
/// Describes a projectile, as in "fx_shot_mage[fx](0.3)": the name of an effect or sprite, "[fx]" for an effect or another word in such
/// brackets for a sprite, and the arc of the path in parentheses.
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
        var type = kind == null ? defaultType
            : kind == "fx" ? ProjectileAnimation.ProjectileType.Effect
            : ProjectileAnimation.ProjectileType.Sprite;
        return new(name, type, bend);
    }

    /// <summary>Removes the text in brackets from the name and returns it, or null without brackets.</summary>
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
