using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Tooltips.Openers;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>Shows how much the player has of a resource: icon and number, filled once.</summary>
public class ResourceContainer : SceneNode
{
    // From the blueprint.
    public SpriteWidget ResourceImage { get; private set; } = null!;
    public LabelWidget ResourceCount_TF { get; private set; } = null!;
    public ResourceCountHint? hint { get; private set; }

    /// <summary>Of icons that have none of their own in <see cref="iconsScale"/>.</summary>
    public float defaultIconScale { get; set; } = 0.44236f;
    public List<ResourceImageScale> iconsScale { get; set; } = [];

    /// <summary>The icon's world position, as the target of flying rewards.</summary>
    public Vector3 ResourcePosition => ResourceImage.Transform.Position;

    public virtual void SetCount(int count) => Localization.Localize(ResourceCount_TF, MyUtil.GetShortNumberString(count));

    public virtual void Init(ResourceType resource)
    {
        if (hint != null)
            hint.Resource = resource;
        ResourceImage.SpriteName = UserResourcesUtil.GetSmallResourceSprite(resource);
        ResourceImage.MakePixelPerfect();
        var scale = iconsScale.Find(icon => icon.type == resource)?.scale ?? new(defaultIconScale);
        ResourceImage.Transform.LocalScale = new(scale, ResourceImage.Transform.LocalScale.Z);
        SetCount(UserResourceModule.instance.GetResourceCount(resource));
    }
}
