namespace Tactorix.Player.SaveBits;

/// <summary>The news that the player has read, and the news whose rewards were claimed.</summary>
public sealed class NewsBit : UserDataSaveBit
{
    public override string name => "NewsBit";

    public List<int> SeenNews { get; set; } = [];

    public List<int> ClaimedRewardNews { get; set; } = [];

    /// <summary>The article no longer exists.</summary>
    public void RemoveNewsArticle(int id)
    {
        SeenNews.Remove(id);
        ClaimedRewardNews.Remove(id);
    }
}
