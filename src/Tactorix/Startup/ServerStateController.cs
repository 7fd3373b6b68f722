namespace Tactorix.Startup;

/// <summary>Chooses one of the server environments that a build knows.</summary>
/// <param name="states">By name: "release" for all players, "stage1" and "stage2" for the next version, "dev1" and "dev2" for developers.</param>
/// <param name="currentState">The name of the chosen one.</param>
public sealed class ServerStateController(IReadOnlyDictionary<string, ServerStateData> states, string currentState) : IServerState
{
    private const string Release = "release";
    private const string Stage = "stage1";

    private readonly string _serverStateName = currentState;
    private IReadOnlyDictionary<string, ServerStateData> _states = states;

    public ServerStateData ServerState => _states[StateName];

    public IEnumerable<string> GetStatesArray => _states.Keys;

    public string StateName { get; private set; } = states.ContainsKey(currentState)
        ? currentState
        : throw new ArgumentException($"There is no server '{currentState}', only {string.Join(", ", states.Keys)}");

    public ServerStateType ServerStateType => ServerStateUtils.GetServerTypeFromName(StateName);

    public bool IsRelease => ServerStateType == ServerStateType.Release;

    /// <summary>Shows the texts of another server than the chosen one.</summary>
    public LocalizationState localizationState { get; init; }

    /// <summary>That of the start: statistics of one game stay together when it changes its server.</summary>
    public string ServerEnvName => _serverStateName switch
    {
        Release => "tactorix",
        "stage1" => "tactorix_stage_1",
        "stage2" => "tactorix_stage_2",
        "dev1" => "tactorix_dev_1",
        "dev2" => "tactorix_dev_2",
        _ => "tactorix_dev_" + _serverStateName,
    };

    public string ClientVersion => GameSettings.getCurVersion;

    /// <summary>The server of the own machine, or of anybody who runs one.</summary>
    public static ServerStateController Of(Uri address) =>
        new(new Dictionary<string, ServerStateData> { [Release] = new(address.Authority, address.Scheme == Uri.UriSchemeHttps) }, Release);

    public string GetServerStateName() => StateName;

    public string GetLocalizationState() =>
        localizationState != LocalizationState.SameAsServerState ? localizationState.ToString().ToLowerInvariant() : IsRelease ? "published" : StateName;

    public string GetLocalizationHost() => ServerState.Address + "/loc/";

    public bool ValidateState(string value) => _states.ContainsKey(value);

    /// <summary>Opens the page of the chosen server's keepers in the browser.</summary>
    public void OpenAdminPage() => Device.OpenUrl(ServerState.Address + "/__admin__/#/");

    /// <summary>Chooses another server. The next client of the game server asks that one.</summary>
    public void ChangedState(string value)
    {
        if (ValidateState(value.ToLowerInvariant()))
            StateName = value.ToLowerInvariant();
        else
            Log.Error($"There is no server '{value}'");
    }

    /// <summary>Takes the servers that the present one names. If it is not among them the release server is chosen.</summary>
    public void UpdateStates() => ServerStatesHandler.UpdateStates(ServerState, OnUpdateStates);

    public void OnUpdateStates(IReadOnlyDictionary<string, ServerStateData> dict)
    {
        if (!dict.ContainsKey(StateName) && !dict.ContainsKey(Release))
        {
            Log.Error($"The new list of servers lacks '{StateName}'");
            return;
        }
        (_states, StateName) = (dict, dict.ContainsKey(StateName) ? StateName : Release);
    }

    public bool DecrServerState()
    {
        if (!IsRelease)
            return false;
        ChangedState(Stage);
        return !IsRelease;
    }
}
