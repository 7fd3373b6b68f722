namespace Tactorix.Meta.Results.Ranks;

public interface IRankUpStatisticHandler
{
    /// <param name="time">By the server's clock.</param>
    void SendRankUp(DateTime time, int newRank);
}
