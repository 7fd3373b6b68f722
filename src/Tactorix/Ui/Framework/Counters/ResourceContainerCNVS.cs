using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>Shows on a canvas how much the player has of a resource: icon and number, filled once.</summary>
public class ResourceContainerCNVS : AbstractResourceContainer
{
    // From the blueprint.
    protected CanvasImage _resourceImage = null!;
    private CanvasText _resourceCountTf = null!;

    public override Vector3 ResourcePosition => _resourceImage.Transform.Position;

    public override void Init(ResourceType resource)
    {
        _resourceImage.Sprite = AtlasesCollectionLoader.GetSpriteByName(UserResourcesUtil.GetResourceSprite(resource));
        base.Init(resource);
    }

    public void SetCount(int count) => SetCount(count, isShortNumber: true);

    public override void SetShortCount(bool isShortNumber) => Localization.Localize(_resourceCountTf, GetShortCount(isShortNumber));
}
