namespace Tactorix.Ui.Effects.Chests;

/// <summary>The card-turning step of claiming a trophy. The cards already lie face up, so it completes in the next frame.</summary>
/// <remarks>Not used yet. For trophies whose cards lie face down.</remarks>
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
