using Tactorix.Meta.Hub;

namespace Tactorix.Ui.Framework.Debugging;

/// <summary>For tools: registered in place of the hub's own gate, it lets no window open by itself.</summary>
public sealed class SkipPopupsController : IShowPopupsProvider
{
    public bool CanShowPopups => false;
}
