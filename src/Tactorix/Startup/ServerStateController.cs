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

    public bool IsRelease => StateName == Release;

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

    public string GetLocalizationState() => IsRelease ? "published" : StateName;

    public string GetLocalizationHost() => ServerState.Address + "/loc/";

    /// <summary>Chooses another server. The next client of the game server asks that one.</summary>
    public void ChangedState(string value)
    {
        if (_states.ContainsKey(value))
            StateName = value;
        else
            Log.Error($"There is no server '{value}'");
    }

    /// <summary>Takes the servers that the present one names, if that is among them.</summary>
    public void UpdateStates() => ServerStatesHandler.UpdateStates(ServerState).Done(states =>
    {
        if (states.ContainsKey(StateName))
            _states = states;
        else
            Log.Error($"The new list of servers lacks '{StateName}'");
    });

    public bool DecrServerState()
    {
        if (!IsRelease)
            return false;
        ChangedState(Stage);
        return !IsRelease;
    }
}
