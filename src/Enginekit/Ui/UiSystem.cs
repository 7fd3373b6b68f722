/*
 * Start registers both toolkits with the pointer dispatch and hooks camera following, pointer
 * handling and layout into their frame phases; Reset clears the state they share.
 */
namespace Enginekit;

/// <summary>Hooks both toolkits into the frame.</summary>
internal static class UiSystem
{
    public static void Start()
    {
        RectForms.Register();
        // On a tie for the front, the toolkit added first keeps the pointer, so widgets win over
        // canvases.
        PointerDispatch.Add(WidgetPointer.Instance);
        PointerDispatch.Add(CanvasPointer.Instance);
        FrameLoop.On(Phase.AppEvents, static _ => CanvasTree.FollowCameras());
        FrameLoop.On(Phase.Pointer, static _ => PointerDispatch.Run());
        FrameLoop.On(Phase.Layout, static _ => PanelTree.Update());
        FrameLoop.On(Phase.Layout, static _ => CanvasTree.Update());
    }

    /// <summary>
    /// This also empties the dispatch's list of toolkits, so the pointer reaches neither until they
    /// are added again.
    /// </summary>
    public static void Reset()
    {
        PointerDispatch.Reset();
        WidgetPointer.Reset();
        WidgetEventCamera.Reset();
        WidgetTools.Reset();
        WidgetLayout.Reset();
        PanelTree.Reset();
        CanvasPointer.Reset();
        EventSystem.Reset();
        CanvasTree.Reset();
        LayoutPass.Reset();
        RecyclingList.Reset();
        BoxCollider.Reset();
    }
}
