using System.Numerics;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Ui.Tooltips;

// TODO: a beginning: both styles are written on the one bubble that there is.

/// <summary>Opens tooltips from code, beside items of either toolkit. The next press closes them, and resolves the promise.</summary>
public static class HintUtil
{
    public static IPromise ShowRewardItemHint(SceneItem origin, string title, string text) => ShowTitleTextHint(origin, title, text);

    public static IPromise ShowTitleTextHint(SceneItem origin, string title, string text) => Show(origin, new(title, text));

    /// <param name="arrow">Without one it opens above or below the origin, where there is more room.</param>
    public static IPromise Show(SceneItem origin, HintTitleTextModel model, HintArrowDirection? arrow = null)
    {
        var (closed, source) = (new Deferred(), Cover(origin.Transform).Add<HintSource>());
        source.SetArrowDirection(arrow ?? (source.Transform.LocalPosition.Y < 0 ? HintArrowDirection.Bottom : HintArrowDirection.Top));
        source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => model).SetOnStartHide(Close).TryShowHint();
        if (source.IsShown)
            Initializer.WaitForCondition(() => source == null || origin == null || !origin.ActiveInHierarchy, () => source.Live()?.TryHideHint());
        else
            Close();
        return closed;

        void Close()
        {
            SceneObject.Destroy(source.Owner);
            closed.Resolve();
        }
    }

    /// <summary>An empty rectangle on the windows' canvas, where the origin is seen.</summary>
    private static SceneItem Cover(Transform origin)
    {
        var canvas = WindowManager.instance.cnvsRoot;
        var seen = origin is RectTransform rect
            ? Bounds.FromMinMax(rect.ToWorld(new(rect.Rect.Min, 0)), rect.ToWorld(new(rect.Rect.Max, 0)))
            : WidgetTools.AbsoluteBounds(origin);
        var cover = new SceneItem("HintOrigin", canvas.Owner).Add<RectTransform>();
        (cover.SizeDelta, cover.Position) = ((seen.Size / canvas.LossyScale).AsVector2(), seen.Center);
        return cover.Owner;
    }
}
