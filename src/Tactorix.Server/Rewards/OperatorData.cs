using Tactorix.Server.Storage;

namespace Tactorix.Server.Rewards;

/// <summary>The operator's settings, read from "operator.json" in the data folder. The names are the file's, its times are UTC.</summary>
internal sealed class OperatorData
{
    public List<ExchangeCode> codes { get; set; } = [];
    public List<Gift> gifts { get; set; } = [];

    /// <summary>Players who may use the developers' tools, from their next login on.</summary>
    public List<string> test_accounts { get; set; } = [];

    public DateTime? maintenance_start { get; set; }
    public DateTime? maintenance_end { get; set; }

    // Web pages around the game. Without an address, the game has no button for it.
    public string chat_url { get; set; } = "";
    public string group_url { get; set; } = "";

    /// <summary>Where players find help and new versions of the game.</summary>
    public string support_url { get; set; } = "";

    /// <param name="uses">By how many players.</param>
    /// <param name="league">The lowest that the player must have reached.</param>
    internal sealed record ExchangeCode(
        string code, List<OperatorReward> rewards, DateTime from = default, DateTime? to = null, int uses = int.MaxValue, int league = 0);

    /// <summary>A gift that is put into each recipient's inbox once.</summary>
    /// <param name="id">Unique among all gifts, past ones included.</param>
    /// <param name="to">A player, or "all".</param>
    /// <param name="title">The key of a text.</param>
    /// <param name="autoclaim">The player gets it without claiming it.</param>
    internal sealed record Gift(
        string id, OperatorReward reward, string to = Gift.All, string title = "",
        string sender = "", bool autoclaim = false, DateTime from = default, DateTime? until = null)
    {
        private const string All = "all";

        public bool IsFor(Addressee player, DateTime now) => (to == All || player.IsMeantBy(to)) && from <= now && !(until < now);
    }

    internal sealed record OperatorReward(string type, string id, int count);

    /// <summary>A player, whom the file may name by the code that the game shows or by the profile's id.</summary>
    internal sealed record Addressee(string ProfileId, string Code)
    {
        public static Addressee Find(Db db, string profileId) =>
            new(profileId, db.One("SELECT redeem FROM profile WHERE id = $1", row => row.GetString(0), profileId) ?? profileId);

        public bool IsMeantBy(string written) => written == ProfileId || string.Equals(written, Code, StringComparison.OrdinalIgnoreCase);
    }
}
