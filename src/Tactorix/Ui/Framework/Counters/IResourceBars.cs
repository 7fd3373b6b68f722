using System.Numerics;
using Tactorix.Config.Currencies;

namespace Tactorix.Ui.Framework.Counters;

/// <summary>A window with counters of its own, to which received resources fly.</summary>
public interface IResourceBars
{
    /// <summary>False when the window has no counter for the resource.</summary>
    /// <param name="position">Of the counter's icon, in the world.</param>
    bool TryGetResourceIconPosition(ResourceType resourceType, out Vector3 position);

    /// <summary>
    /// Keeps a counter at the amount from before a reward until the reward's window covers it or the reward has flown to it.
    /// Null lets it go on.
    /// </summary>
    void HoldResource(ResourceType resourceType, int? amount)
    {
    }
}
