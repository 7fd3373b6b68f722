namespace Tactorix.Analytics;

/// <summary>A session, as it is sent to the analytics service.</summary>
public sealed class SessionData
{
    /// <summary>Empty until the service has given it one.</summary>
    public string session_id { get; set; } = "";

    /// <summary>Whether the id was generated on this device, because the service did not respond.</summary>
    public bool is_force_session { get; set; }
    public DateTime start_datetime { get; set; }
    public string server_env { get; set; } = "";
}
