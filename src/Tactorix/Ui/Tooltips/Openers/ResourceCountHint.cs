using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Tells what a resource is good for when the player taps it.</summary>
public sealed class ResourceCountHint : SceneNode
{
    public ResourceType Resource { get; set; }

    protected override void OnStarted() =>
        ButtonEventListener.AddFunctionToButton(this, () => HintUtil.ShowResourceHint(Owner, Resource));
}
