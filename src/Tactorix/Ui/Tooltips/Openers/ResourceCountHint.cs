using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Shows a tooltip about a resource when the player taps its counter.</summary>
public sealed class ResourceCountHint : SceneNode
{
    public ResourceType Resource { get; set; }

    protected override void OnStarted() =>
        ButtonEventListener.AddFunctionToButton(this, () => HintUtil.ShowResourceHint(Owner, Resource));
}
