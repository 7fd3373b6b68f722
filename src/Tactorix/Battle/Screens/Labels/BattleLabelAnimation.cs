/*
 * Pops up labels cloned from one blueprint and reuses them through a stack. Animate takes a label
 * from GetObject, places and fills it, and only then activates it. When the label's animation
 * ends, its Ended callback deactivates it and pushes it back for a later call.
 */
using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Units;

namespace Tactorix.Battle.Screens.Labels;

/// <summary>Shows labels of one kind over units. Their blueprints contain the animation.</summary>
public sealed class BattleLabelAnimation<TLabel, TData>(string blueprintPath)
    where TLabel : SceneNode, IBattleLabel<TData>
{
    private const float Nearness = -300;

    private CachedService<IBattleObjectEssentials> _essentials;
    private readonly Stack<TLabel> _seen = [];
    private TLabel? _loadedPref;

    /// <param name="position">Position in the board's world.</param>
    /// <param name="invert">Mirrors the movement.</param>
    public void Animate(TData data, Vector3 position, bool invert)
    {
        if (_essentials.Value?.GetContainerProvider() is not { } containers)
            return;
        if (GetObject(containers.BattleLabelsContainer).Live() is not { } label)
            return;
        var scale = new Vector3(invert ? -1 : 1, 1, 1);
        label.Transform.Position = BattleUnitAnimator.GetOverlayPosition(position) + new Vector3(0, 0, Nearness);
        label.Transform.LocalScale = scale;
        // With invert, -1 on the label times -1 on the text's transform gives 1, so the letters
        // stay readable.
        label.GetScaleContainer().LocalScale = scale;
        label.Init(data);
        label.Owner.SetActive(true);
    }

    /// <summary>Unused labels. They are destroyed with the scene.</summary>
    private TLabel? GetObject(Transform parent)
    {
        while (_seen.TryPop(out var seen))
        {
            // The stack can still hold labels that were destroyed with their scene. They compare
            // equal to null and are dropped until a live one turns up.
            if (seen != null)
                return seen;
        }
        if (_loadedPref == null)
            _loadedPref = Resources.Load<TLabel>(blueprintPath);
        if (_loadedPref == null)
            return null;
        var label = Blueprint.Clone(_loadedPref, parent);
        MyUtil.SetLayerRecursively(label.Owner, parent.Owner.Layer);
        label.Ended = () =>
        {
            label.Owner.SetActive(false);
            _seen.Push(label);
        };
        return label;
    }
}
