namespace Tactorix.Player.SaveBits;

/// <summary>What the player has looked at already, and other small facts.</summary>
public sealed class AttributeBit : UserDataSaveBit
{
    public override string name => "AttributeBit";

    public HashSet<int> monstersInfoShown { get; set; } = [];
    public HashSet<string> avatarSeen { get; set; } = [];
    public HashSet<string> arenasSeen { get; set; } = [];
    public DateTime rateWindowLastShownTime { get; set; }
    public CloseWindowState closeWindowState { get; set; }

    /// <summary>The counter of the chests' chance.</summary>
    public int chestRandomCount { get; set; }
}

/// <summary>How the player left the window that asks for a rating.</summary>
public enum CloseWindowState
{
    No = 0,
    NewAttempt = 1,
    BadFeedback = 2,
    GoodFeedback = 3,
}
