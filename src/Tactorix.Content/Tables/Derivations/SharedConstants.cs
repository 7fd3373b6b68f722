/*
 * Appends to the written constants those of "InfraConstants" that are listed in _names, unless a
 * written one has the same name. The records are passed on as they are, in the order of their
 * table and not of the list.
 */
namespace Tactorix.Content.Tables.Derivations;

/// <summary>Copies the infrastructure constants that some readers look for among the game's.</summary>
internal sealed class SharedConstants : IDerivation
{
    private static readonly string[] _names =
    [
        "retry_request_attempts", "retry_request_codes", "retry_request_delay", "retry_active_match_time_sec", "retry_daily_bonus_time_sec",
        "client_errors_pattern", "client_errors_exclusion", "server_af_purchases_enable", "android_back_button_locked",
        "min_char_in_nickname", "max_char_in_nickname", "min_char_in_asian_nickname", "max_char_in_asian_nickname",
    ];

    public IEnumerable<string> Tables => ["Constants"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        // Names are compared up front because a whole constant is left out here, not filled in
        // column by column.
        var own = written.Select(constant => constant["name"]).ToHashSet();
        return
        [
            .. written,
            .. sources.RecordsOf("InfraConstants").Where(constant => _names.Contains(constant["name"]) && !own.Contains(constant["name"])),
        ];
    }
}
