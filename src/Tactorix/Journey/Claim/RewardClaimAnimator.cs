using System.Numerics;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Claim;

/// <summary>Plays what happens between the player's claim and the closing of the reward window.</summary>
public interface IRewardClaimAnimator
{
    void SetAnimationSettings(IRewardClaimAnimationSettings animationSettings);

    /// <returns>Resolves when the window may close.</returns>
    IPromise Animate(IReadOnlyList<(AbstractRewardElement Element, IRewardInfo Reward)> elements, IRewardClaimPresenter presenter);

    void SetResourceContainer(AbstractResource resource, IJourneyAutoResourceContainerAnimator animator);

    void SetExpContainer(IPlayerInfoView container);
}

/// <summary>Seconds.</summary>
public interface IRewardClaimAnimationSettings
{
    float InitialDelay { get; }

    float PerItemDelay { get; }

    float AfterAnimationDelay { get; }
}

public sealed class RewardClaimAnimationSettings : SettingsAsset, IRewardClaimAnimationSettings
{
    public float InitialDelay { get; set; }

    public float PerItemDelay { get; set; }

    public float AfterAnimationDelay { get; set; }
}

/// <summary>The bar to which experience flies.</summary>
public interface IPlayerInfoView
{
    Vector3 BarPosition { get; }

    void Hold();

    void Release();

    void Show();

    void Hide();
}

/// <summary>For a window without such a bar.</summary>
/// <remarks>Not used yet. For a claim window on a canvas.</remarks>
public sealed class PlayerInfoView : SceneNode, IPlayerInfoView
{
    public Vector3 BarPosition => Vector3.Zero;

    public void Hold() { }

    void IPlayerInfoView.Release() { }

    public void Show() { }

    public void Hide() { }
}

/// <summary>Lets the elements vanish one after the other.</summary>
public sealed class RewardClaimAnimator : IRewardClaimAnimator
{
    private IRewardClaimAnimationSettings _animationSettings = null!;

    public void SetAnimationSettings(IRewardClaimAnimationSettings animationSettings) => _animationSettings = animationSettings;

    public IPromise Animate(IReadOnlyList<(AbstractRewardElement Element, IRewardInfo Reward)> elements, IRewardClaimPresenter presenter)
    {
        var sequence = new Sequence().AppendInterval(_animationSettings.InitialDelay);
        foreach (var (element, _) in elements)
            sequence.AppendCallback(() => element.Animate(0)).AppendInterval(_animationSettings.PerItemDelay);
        return Steps.When(done => sequence.AppendInterval(_animationSettings.AfterAnimationDelay).OnComplete(done));
    }

    public void SetResourceContainer(AbstractResource resource, IJourneyAutoResourceContainerAnimator animator)
    {
    }

    public void SetExpContainer(IPlayerInfoView container)
    {
    }
}
