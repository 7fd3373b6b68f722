using Tactorix.Net;

namespace Tactorix.Meta.Results;

/// <summary>The rank that grows with the player's experience.</summary>
public interface IRankModule
{
    int GetCurrentExperience { get; }

    void ApplyReward(int qty, ProfileUpdateData updateData);
}
