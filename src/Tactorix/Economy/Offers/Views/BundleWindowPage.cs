using Tactorix.Events.Views;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Economy.Offers.Views;

/// <summary>A page of offers, in whichever window: it shows one group, or several of one kind.</summary>
public abstract class BundleWindowPage : MiniEventPage
{
    /// <summary>Its layout. A group asks for one of them.</summary>
    public abstract BundleUtils.VisualViewType VisualViewType { get; }

    protected IReadOnlyList<IBundleGroupData> BundleGroupsData { get; private set; } = [];

    /// <summary>Of the window that holds the page.</summary>
    protected string WindowName { get; private set; } = "";

    protected IMiniEventColorsPreset _visualHelper { get; private set; } = null!;

    public override void ShowPage()
    {
    }

    public override void Dispose()
    {
    }

    /// <param name="onEnableSuperBundle">Gets the backdrop that the page needs; at first null.</param>
    public virtual void Init(
        IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper,
        string windowName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        BundleGroupsData = bundleGroupsData;
        _visualHelper = visualHelper;
        WindowName = windowName;
        onEnableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    /// <param name="fromMainWindow">The page was opened by a button of the hub.</param>
    public abstract void PlayAnimation(bool fromMainWindow);

    public abstract void HideAnimation(bool fromMainWindow);

    /// <summary>Puts its animations back to their beginning.</summary>
    public abstract void RebindAll();

    /// <summary>The player's groups have changed. The page has been initialised with the new ones already.</summary>
    public virtual void GroupsChanged()
    {
    }

    /// <summary>Jumps to the end of <see cref="PlayAnimation"/>.</summary>
    public virtual void HardCompleteShowAnim()
    {
    }

    public virtual void HardCompleteHideAnim()
    {
    }

    /// <summary>Scrolls to the first of these offers, if the page scrolls.</summary>
    public virtual void TryCenterOnElement(IReadOnlyList<int> bundleIds)
    {
    }

    public void OnClose() => Owner.SetActive(false);
}
