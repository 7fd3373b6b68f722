/*
 * Wraps one request in a promise, which MaintenanceController awaits each time it updates its
 * data.
 */
using Tactorix.Serialization;

namespace Tactorix.Net.Maintenance;

/// <summary>Loads the planned maintenance of the game server.</summary>
public sealed class MaintenanceHandler : MvlHandler<MaintenanceHandler>
{
    private const string TimePath = "maintenance/check_for_maintenance_time";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules> { [TimePath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited };

    /// <summary>Resolves with the planned maintenance, or rejects.</summary>
    internal IPromise<MaintenanceResponseBody> GetMaintenanceTime()
    {
        var asking = new Deferred<MaintenanceResponseBody>();
        Post<MaintenanceResponse>(TimePath, (error, answer) =>
        {
            // Tests the result and not the error, so an answer that reports no error but lacks a
            // result is rejected too.
            if (answer?.result is { } planned)
            {
                asking.Resolve(planned);
                // Without this return, a resolved promise would go on to the error log and the
                // rejection.
                return;
            }
            Log.Error($"The request for the planned maintenance has failed: {error}");
            asking.Reject();
        });
        return asking;
    }

    private sealed class MaintenanceResponse : MvlResponseError
    {
        public MaintenanceResponseBody? result { get; set; }
    }
}

internal sealed class MaintenanceResponseBody
{
    /// <summary>The smallest date when nothing is planned.</summary>
    public DateTime maintenance_start { get; set; }
    /// <summary>
    /// Null when the end is unknown; MaintenanceData.IsOver then compares null with the server's
    /// time, which is false, so the maintenance doesn't count as over.
    /// </summary>
    public DateTime? maintenance_end { get; set; }
}
