namespace Tactorix.Events.Views;

/// <summary>
/// A page of the events' window. It is given its data while it is switched off, then switched on and shown; hiding it is switching it off.
/// </summary>
public class MiniEventPage : SceneNode
{
    // From the blueprint.
    [Data] private Animator _pageAnimator = null!;

    protected Animator PageAnimator => _pageAnimator;

    /// <summary>The page comes in. It has just been switched on.</summary>
    public virtual void ShowPage() => _pageAnimator.SetTrigger("ShowTrigger");

    /// <summary>The event's lots have been refreshed while the page is shown.</summary>
    public virtual void RefreshPage()
    {
    }

    /// <summary>The window is going.</summary>
    public virtual void Dispose()
    {
    }
}
