namespace Tactorix.Economy.Rewards.Pictures;

/// <summary>Shows rewards of some kinds.</summary>
public interface IRewardPicture
{
    /// <param name="blueprint">The name of the look that the screen has chosen; only resources have several.</param>
    void Initialize(IReward reward, string blueprint);

    /// <summary>Gives back the effects that the picture has borrowed.</summary>
    void PushEffects()
    {
    }
}

/// <summary>Chooses the look of a reward's picture.</summary>
public interface IBlueprintNameProvider
{
    string GetName(IReward reward);
}
