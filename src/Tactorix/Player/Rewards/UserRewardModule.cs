namespace Tactorix.Player.Rewards;

/// <summary>
/// The place for rewards that the client keeps by itself. There are none: those that wait are in <see cref="ServerRewardModule"/>.
/// </summary>
public sealed class UserRewardModule
{
    public static UserRewardModule instance { get; } = new();
}
