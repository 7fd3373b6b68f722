using Tactorix.Meta.Tutorial;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>The tutorial triggers of one button.</summary>
internal sealed class ButtonTriggers
{
    private readonly HashSet<string> _names = [];

    public void Add(string name) => _names.Add(name);

    public void Remove(string name) => _names.Remove(name);

    /// <summary>A trigger's action may change the triggers; the change applies from the next click on.</summary>
    public void Raise()
    {
        if (_names.Count == 0)
            return;
        foreach (var name in _names.ToArray())
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(name);
    }
}
