namespace Tactorix.Ui.Tooltips.Canvases.Behaviours;

/// <summary>Turns pointer events into requests to show and hide a tooltip.</summary>
public abstract class HintBehaviour
{
    public event Action? OnHintShow, OnHintHide;

    protected HintEventSystem EventSystem { get; private set; } = null!;

    public static T Create<T>(HintEventSystem eventSystem)
        where T : HintBehaviour, new()
    {
        var behaviour = new T();
        behaviour.CreateBase(eventSystem);
        return behaviour;
    }

    public void CreateBase(HintEventSystem eventSystem)
    {
        EventSystem = eventSystem;
        Create();
    }

    /// <summary>Subscribes to <see cref="EventSystem"/>.</summary>
    protected abstract void Create();

    protected void ShowIf(bool condition)
    {
        if (condition)
            OnHintShow?.Invoke();
    }

    protected void HideIf(bool condition)
    {
        if (condition)
            OnHintHide?.Invoke();
    }
}

/// <summary>Opens at a click on the element; closes at a click elsewhere, a scroll or a drag.</summary>
public sealed class HintBehaviourClickDefault : HintBehaviour
{
    public const string Name = "Click (default)";

    protected override void Create()
    {
        EventSystem.OnClick += (location, _) => ShowIf(location == EventLocation.Source);
        EventSystem.OnClick += (location, _) => HideIf(location == EventLocation.Elsewhere);
        EventSystem.OnScroll += _ => HideIf(true);
        EventSystem.OnDrag += _ => HideIf(true);
    }
}

/// <summary>Open while the element is held.</summary>
public sealed class HintBehaviourHoldDefault : HintBehaviour
{
    public const string Name = "Hold (default)";

    protected override void Create()
    {
        EventSystem.OnDown += (location, _) => ShowIf(location == EventLocation.Source);
        EventSystem.OnUp += (_, _) => HideIf(true);
    }
}

/// <summary>Open while the pointer is over the element.</summary>
public sealed class HintBehaviourHoverDefault : HintBehaviour
{
    public const string Name = "Hover (default)";

    protected override void Create()
    {
        EventSystem.OnHoverIn += (location, _) => ShowIf(location == EventLocation.Source);
        EventSystem.OnHoverOut += (location, _) => HideIf(location != EventLocation.Elsewhere);
    }
}
