namespace Enginekit;

/// <summary>Hooks both toolkits into the frame.</summary>
internal static class UiSystem
{
    public static void Start()
    {
        PointerDispatch.Add(WidgetPointer.Instance);
        FrameLoop.On(Phase.Pointer, static _ => PointerDispatch.Run());
        FrameLoop.On(Phase.Layout, static _ => PanelTree.Update());
    }

    public static void Reset()
    {
        PointerDispatch.Reset();
        WidgetPointer.Reset();
        WidgetEventCamera.Reset();
        WidgetTools.Reset();
        WidgetLayout.Reset();
        PanelTree.Reset();
        BoxCollider.Reset();
    }
}
