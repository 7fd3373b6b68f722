using System.Globalization;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>What the tabs of hosts and arenas share: they follow the module while they are shown, and count what the player may use.</summary>
public abstract class CustomizationChoiceTab : CustomizationBaseTab
{
    private LabelWidget _counter = null!; // from the blueprint
    private ICustomizationModule? _followed;

    protected abstract void OnModuleUpdated();

    protected void UpdateCounter(CustomizationType type, int total) =>
        _counter.Text = string.Create(CultureInfo.InvariantCulture, $"{Module.GetAvailableItems(type).Count}/{total}");

    protected override void OnEnabled() => (_followed = Module).OnUpdated += OnModuleUpdated;

    protected override void OnDisabled() => _followed?.OnUpdated -= OnModuleUpdated;
}
