namespace Tactorix.Meta.Results.Leagues;

public enum LeagueWindowTabType
{
    Ranking = 0,
    Rewards = 1,
}

/// <summary>A page of the league window. Its hide animation must switch it off at the end: the window waits for that.</summary>
public abstract class LeagueWindowTab : SceneNode
{
    private const int ForegroundDepth = 10;

    // From the blueprint.
    private Animator tabAnimator = null!;
    private Panel tabPanel = null!;
    private string showAnimation = "Show", hideAnimation = "Hide";

    public abstract LeagueWindowTabType TabType { get; }

    public abstract void Show();

    public abstract void Hide();

    /// <summary>The player is back from a window that lay on top.</summary>
    public virtual void Focus() { }

    /// <summary>Returns pooled reward cards when the window has gone.</summary>
    public virtual void PushRewards() { }

    protected void AnimateShow()
    {
        tabPanel.DepthDelta = ForegroundDepth;
        tabAnimator.Play(showAnimation);
    }

    protected void AnimateHide()
    {
        if (Owner.ActiveInHierarchy)
            tabAnimator.Play(hideAnimation);
        else
            Owner.SetActive(false);
    }
}
