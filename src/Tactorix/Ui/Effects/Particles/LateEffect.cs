using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Puts an effect below its item when that is first shown. Most visits to a screen need few of its effects.</summary>
public sealed class LateEffect : SceneNode
{
    private LateBlueprint _effect; // from the blueprint

    protected override void OnCreated()
    {
        var effect = Blueprint.Clone(_effect.Load(), Transform);
        effect.SetLayerWithChildren(Owner.Layer);
        GetInParents<OrderableParticles>()?.Include(effect);
    }
}
