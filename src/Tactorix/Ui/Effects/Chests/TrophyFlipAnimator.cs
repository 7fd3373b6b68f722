namespace Tactorix.Ui.Effects.Chests;

/// <summary>The step of claiming a trophy in which its cards are turned. They lie face up, so it is over with the next frame.</summary>
public sealed class TrophyFlipAnimator
{
    public IReadOnlyList<SceneNode> Rewards { get; private set; } = [];

    public void SetRewards(IReadOnlyList<SceneNode> chestRewardElements) => Rewards = chestRewardElements;

    public IPromise AnimateRewards()
    {
        var turned = new Deferred();
        new Sequence().Append(GetFlipSequence()).OnComplete(() => turned.Resolve());
        return turned;
    }

    public Sequence GetFlipSequence() => new();
}
