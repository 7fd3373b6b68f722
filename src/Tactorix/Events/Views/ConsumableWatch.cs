using Tactorix.Config.Currencies;
using Tactorix.Player.Items;

namespace Tactorix.Events.Views;

/// <summary>Lets a price follow what the player has of an event's currency.</summary>
internal sealed class ConsumableWatch(Action onChanged)
{
    private string? _watched;

    public void Begin(ResourceType resource)
    {
        End();
        _watched = resource.ToString();
        ItemModule.instance.AddConsumableChangedCallback(_watched, onChanged);
    }

    public void End()
    {
        if (_watched != null && ItemModule.Inited)
            ItemModule.instance.RemoveConsumableChangedCallback(_watched, onChanged);
        _watched = null;
    }
}
