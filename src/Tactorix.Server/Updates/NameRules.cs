/*
 * Checks a nickname against the length limits and banned entries of the content tables. Of gathers
 * both for a content set; FindError picks the limits by the type of name and leaves the verdict to
 * NameTools.
 */
using Tactorix.Config.Nicknames;
using Tactorix.Foundation.Util;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Updates;

/// <summary>Which names players may take. Others see them, so it isn't left to the client.</summary>
internal sealed record NameRules(GameConstants Constants, List<BannedNickData> Banned)
{
    public static NameRules Of(ContentSet content) => content.Derived(set =>
    {
        var banned = set.Columns<BannedNickConfigData>("BlacklistNicknames");
        // ParseItem takes a row index, so the ids only serve to count the rows.
        return new NameRules(GameConstants.Of(set), [.. banned.id.Select((_, i) => BannedNicknamesDataHelper.ParseItem(banned, i))]);
    });

    public NameTools.ErrorType FindError(string name)
    {
        var type = NameTools.TypeOf(name);
        var kind = type == NameTools.NameType.Asian ? "asian_nickname" : "nickname";
        return NameTools.FindError(
            name, type, Constants.Number("min_char_in_" + kind) ?? 1, Constants.Number("max_char_in_" + kind) ?? 0, Banned);
    }
}
