using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Updates;

/// <summary>The default warlord and arena, for players who have chosen none.</summary>
internal sealed record FirstLooks(string Avatar, string Arena)
{
    public static FirstLooks Of(ContentSet content) => content.Derived(set =>
    {
        var (warlords, arenas) = (set.Columns<WarlordsConfigData>("Warlords"), set.Columns<ArenaConfigData>("Arenas"));
        return new FirstLooks(warlords.id[warlords.is_default.IndexOf("1")], arenas.id[arenas.is_default.IndexOf("1")]);
    });
}
