using System.Numerics;
using Tactorix.Events.BattlePass.Premium;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Economy.Offers.Views;

/// <summary>Lends the pages of offers to the windows that show them.</summary>
internal static class BundlePages
{
    /// <summary>Puts a page of that layout below the parent, which it fills.</summary>
    public static BundleWindowPage Take(BundleUtils.VisualViewType view, SceneNode parent)
    {
        BundleWindowPage? page = view switch
        {
            BundleUtils.VisualViewType.Horizontal => BlueprintCreator.CreateDefault<BundleHorizontalPage>(parent, usePool: true),
            BundleUtils.VisualViewType.BigView => BlueprintCreator.CreateDefault<BundleBigViewPage>(parent, usePool: true),
            BundleUtils.VisualViewType.Compare => BlueprintCreator.CreateDefault<BundleComparePage>(parent, usePool: true),
            BundleUtils.VisualViewType.BattlePass => BlueprintCreator.CreateDefault<BattlePassPremiumBundlePage>(parent, usePool: true),
            _ => throw new ArgumentOutOfRangeException(nameof(view), view, null),
        };
        if (page.Live() is not { } made)
            throw new InvalidOperationException($"There is no template for pages of the layout {view}");
        RectTransformUtils.StretchRectTransform((RectTransform)made.Transform);
        return made;
    }

    /// <summary>How large a window shows a group's page: looks may ask for another size than usual.</summary>
    public static Vector3 ScaleFor(IBundleGroupData group, IMiniEventColorsPreset looks, Vector3 usual) =>
        group.BundlesForShow.Order(BundleUtils.PageOrder).FirstOrDefault() is { VisualPattern: var look }
            && looks.GetTopElementStyle(look)._enableBundleBigViewPageOptions
            && looks.GetBundleBigViewPageOptions(look) is { _enableContentScale: true } options
            ? new(options._contentScale, usual.Z)
            : usual;

    public static void GiveBack(BundleWindowPage page)
    {
        page.Dispose();
        InstantiateHelper.Push(page);
    }
}
