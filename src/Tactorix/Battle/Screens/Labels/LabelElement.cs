using System.Numerics;
using Tactorix.Battle.View.Units;

namespace Tactorix.Battle.Screens.Labels;

public enum LabelAnimationType
{
    Default = 0,
    WarlordDamageLeft = 1,
    WarlordDamageRight = 2,
}

/// <summary>
/// Shows a floating text of a given style over the board once. Frequent labels use <see cref="BattleLabelAnimation{TLabel, TData}"/>.
/// </summary>
public sealed class LabelAnimationWrapper(LabelAnimationType labelAnimationType)
{
    public static LabelElement LabelPref => Resources.Load<LabelElement>("Blueprints/BattleBlueprints/LabelElement")!;

    /// <param name="position">Position in the board's world.</param>
    public void Animate(Transform parent, Vector3 position, string text)
    {
        var label = Blueprint.Clone(LabelPref, parent);
        MyUtil.SetLayerRecursively(label.Owner, parent.Owner.Layer);
        label.Animate(labelAnimationType, position, text);
    }
}

/// <summary>A floating text with a label for each style. The label's animation ends it.</summary>
public sealed class LabelElement : SceneNode
{
    private const float Nearness = -300;

    // From the blueprint.
    private LabelWidget labelDefault = null!, labelWarlordDamageLeft = null!, labelWarlordDamageRight = null!;

    public LabelWidget GetElement(LabelAnimationType type) => type switch
    {
        LabelAnimationType.WarlordDamageLeft => labelWarlordDamageLeft,
        LabelAnimationType.WarlordDamageRight => labelWarlordDamageRight,
        _ => labelDefault,
    };

    public void Animate(LabelAnimationType type, Vector3 position, string text)
    {
        foreach (var other in Enum.GetValues<LabelAnimationType>())
            GetElement(other).Owner.SetActive(other == type);
        GetElement(type).Text = text;
        Transform.Position = BattleUnitAnimator.GetOverlayPosition(position) + new Vector3(0, 0, Nearness);
    }
}

/// <summary>Receives the end event of a floating text's animation.</summary>
public sealed class LabelAnimatorHelper : SceneNode
{
    public void OnHidden() => Destroy(Transform.Parent!.Owner);
}
