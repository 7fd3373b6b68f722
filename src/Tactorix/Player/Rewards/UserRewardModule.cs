namespace Tactorix.Player.Rewards;

/// <summary>
/// The place for rewards that the client keeps by itself. There are none: those that wait are in <see cref="ServerRewardModule"/>.
/// </summary>
/// <remarks>Not used yet. For rewards that need no server.</remarks>
public sealed class UserRewardModule
{
    public static UserRewardModule instance { get; } = new();
}
