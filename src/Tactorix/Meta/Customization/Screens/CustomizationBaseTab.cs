using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Customization.Screens;

/// <param name="profileId">Another player's; null for the own profile.</param>
/// <param name="customizationId">The host or arena to bring into view.</param>
public sealed record CustomizationTabParameters(string? profileId, string? customizationId)
{
    public bool isMine => string.IsNullOrEmpty(profileId);
}

/// <summary>A tab of the <see cref="CustomizationWindow"/>, which waits until the hidden tab has switched itself off.</summary>
public abstract class CustomizationBaseTab : SceneNode
{
    // From the blueprint.
    private Animator tabAnimator = null!;
    private string showAnimation = "Show", hideAnimation = "Hide";

    public abstract CustomizationTabType Type { get; }

    protected static ICustomizationModule Module => Locator.Require<ICustomizationModule>();

    public abstract void Show(CustomizationTabParameters parameters);

    public virtual void Hide()
    {
        if (Owner.ActiveInHierarchy)
            tabAnimator.Play(hideAnimation);
        else
            OnHidden();
    }

    public virtual void Dispose()
    {
    }

    public virtual void OnFocus()
    {
    }

    /// <summary>The animation calls it.</summary>
    public void OnHidden() => Owner.SetActive(false);

    protected void AnimateShow()
    {
        Owner.SetActive(true);
        tabAnimator.Play(showAnimation);
    }
}
