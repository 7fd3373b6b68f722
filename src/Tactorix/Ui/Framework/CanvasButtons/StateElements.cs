namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>Helpers with which buttons and groups update the elements that show their states.</summary>
internal static class StateElements
{
    /// <summary>An empty list is first filled from the owner's item and those below it.</summary>
    public static void Tell(SceneNode owner, List<CNVSChangeStateElement> elements, ChangeStateEvent evType, bool state)
    {
        if (elements.Count == 0)
            Find(owner, elements);
        foreach (var element in elements)
            element.ReceiveEvent(evType, state);
    }

    public static void Find(SceneNode owner, List<CNVSChangeStateElement> elements)
    {
        elements.Clear();
        owner.GetAllInChildren(elements, inactive: true);
    }
}
