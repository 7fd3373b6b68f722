using System.Globalization;
using System.Numerics;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>
/// A row or column with a slot for each entry. Slots are empty frames; its clipper lends something to show to those that can be seen, so a
/// thousand entries cost hardly more than ten. It has two ends. Each carousel is a class of its own, as are its slots and its clipper.
/// </summary>
public abstract class Carousel<TObj, TAdapter, TData, TClipper> : SceneNode
    where TObj : CarouselVisualObject<TData>
    where TAdapter : CarouselVisualAdapter<TObj, TData>
    where TClipper : ClipperObjectsToPool<TData>
{
    private bool _isInited;
    private Routine? _initializer;

    /// <summary>The slots in their order; those beyond the data are switched off. The blueprint brings the first one.</summary>
    public List<TAdapter> visualAdapters { get; set; } = [];

    /// <summary>New slots are copies of it.</summary>
    public TAdapter defaultVisualAdapter { get; set; } = null!;

    public WidgetGrid grid { get; set; } = null!;
    public TClipper sceneItemClipperPool { get; set; } = null!;
    public WidgetScrollView scroll { get; set; } = null!;

    /// <summary>The grid orders the slots by these names.</summary>
    public static string GetObjectNameByIndex(int i) => i.ToString("0000", CultureInfo.InvariantCulture);

    /// <summary>Shows the entries from the next frame on; call it again whenever they change.</summary>
    /// <param name="scale">Of what the slots show; without one they keep theirs.</param>
    public void Init(IReadOnlyList<TData> dataList, bool resetScroll = false, Vector3? scale = null)
    {
        if (!_isInited)
            defaultVisualAdapter.PushToPool();
        var isChanged = !_isInited || dataList.Count > visualAdapters.Count;
        AddObjects(dataList.Count - visualAdapters.Count);
        for (var i = 0; i < visualAdapters.Count; i++)
        {
            var (slot, isUsed) = (visualAdapters[i], i < dataList.Count);
            isChanged |= slot.Owner.ActiveSelf != isUsed;
            slot.Owner.SetActive(isUsed);
            if (!isUsed)
                continue;
            slot.Name = GetObjectNameByIndex(i);
            slot.Init(dataList[i], scroll, scale);
        }
        if (resetScroll)
            scroll.GoToStart();
        if (isChanged || resetScroll) // the start may lie elsewhere in a view that fits another window
            LayOut();
        this.NextFrame(() => sceneItemClipperPool.Init(visualAdapters.FindAll(slot => slot.Owner.ActiveSelf)));
        _isInited = true;
    }

    /// <summary>From the next frame on, brings a slot as near to the middle as the carousel's ends allow.</summary>
    /// <param name="onFinished">Runs in any case, also when the player takes hold of the carousel on the way.</param>
    public void CenterOnElement(TAdapter element, bool animated, Action? onFinished = null) => Initializer.WaitForOneFrame(() =>
    {
        if (scroll == null || element == null)
        {
            onFinished?.Invoke();
            return;
        }
        scroll.CenterWithinBounds(element.Transform, animated, () =>
        {
            if (this != null && Owner.ActiveInHierarchy)
                sceneItemClipperPool.ForceClip();
            onFinished?.Invoke();
        });
    });

    public void Clip() => sceneItemClipperPool.Clip();

    public void AddObjects(int newCount)
    {
        if (newCount < 1)
            return;
        var parent = visualAdapters[0].Transform.Parent;
        var empty = Blueprint.Clone(defaultVisualAdapter, parent);
        if (empty.GetInChildren<TObj>(inactive: true) is { } visual)
            DestroyNow(visual.Owner); // the template is a slot in use
        visualAdapters.Add(empty);
        for (var i = 1; i < newCount; i++)
            visualAdapters.Add(Blueprint.Clone(empty, parent));
        grid.Reposition();
        grid.RepositionNext = true;
    }

    protected override void OnDestroyed() => StopWaiting();

    private void LayOut()
    {
        grid.Reposition();
        StopWaiting();
        _initializer = Initializer.WaitForCondition(
            () => scroll == null || scroll.Owner.ActiveInHierarchy, () => scroll.Live()?.FitToContent());
    }

    private void StopWaiting()
    {
        if (_initializer != null && SceneItem.FindNode<Initializer>() is { } host)
            host.StopRoutine(_initializer);
    }
}
