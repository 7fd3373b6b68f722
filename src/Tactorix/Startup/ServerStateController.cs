namespace Tactorix.Startup;

/// <summary>The server environments that a build knows, and the one that it has chosen.</summary>
public sealed class ServerState
{
    /// <summary>In lower case.</summary>
    public string currentState { get; set; } = "";

    /// <summary>By name: "release" for all players, "stage1" and "stage2" for the next version, "dev1" and "dev2" for developers.</summary>
    public IReadOnlyDictionary<string, ServerStateData> states { get; set; } = new Dictionary<string, ServerStateData>();
}

/// <summary>
/// Determines which server environment the game uses. A component of the main scene, whose file contains the table and the choice.
/// </summary>
public sealed class ServerStateController : SceneNode, IServerState
{
    private const string ReleaseState = "release", StageState = "stage1";

    private static ServerStateController? _instance;

    // From the blueprint.
    private readonly List<BuiltIn> builtIn = [];
    private string currentState = "";

    private string? _serverStateName;

    /// <summary>Never makes one.</summary>
    public static ServerStateController Instance => _instance != null
        ? _instance
        : _instance = SceneItem.FindNode<ServerStateController>() ?? throw new InvalidOperationException("The main scene is not there");

    public ServerState states { get; } = new();

    /// <summary>Shows the texts of another server than the chosen one.</summary>
    public LocalizationState localizationState { get; set; }

    /// <summary>Without an address when the table has neither the chosen server nor the release.</summary>
    public ServerStateData ServerState => states.states.GetValueOrDefault(GetServerStateName()) ?? new("", isSecure: false);

    public IEnumerable<string> GetStatesArray => states.states.Keys;

    public string StateName
    {
        get => states.currentState;
        set => ChangedState(value);
    }

    public ServerStateType ServerStateType => ServerStateUtils.GetServerTypeFromName(GetServerStateName());

    public bool IsRelease => ServerStateType == ServerStateType.Release;

    /// <summary>That of its first use: statistics of one game stay together when it changes its server.</summary>
    public string ServerEnvName => _serverStateName ??= GetServerStateName() switch
    {
        ReleaseState => "tactorix",
        "stage1" => "tactorix_stage_1",
        "stage2" => "tactorix_stage_2",
        "dev1" => "tactorix_dev_1",
        "dev2" => "tactorix_dev_2",
        var other => "tactorix_dev_" + other,
    };

    public string ClientVersion => GameSettings.getCurVersion;

    /// <summary>For programs without the main scene: one that knows only this server.</summary>
    public static ServerStateController Of(Uri address)
    {
        var controller = new SceneItem(nameof(ServerStateController)).Add<ServerStateController>();
        controller.SetReleaseServer(address);
        controller.ChangedState(ReleaseState);
        return controller;
    }

    /// <summary>Sets the release server. Players can run their own, so only the running program knows its address.</summary>
    public void SetReleaseServer(Uri address) =>
        states.states = new OrderedDictionary<string, ServerStateData>(states.states)
        {
            [ReleaseState] = new(address.Authority, address.Scheme == Uri.UriSchemeHttps),
        };

    /// <summary>A name that the table doesn't have gives way to the release.</summary>
    public string GetServerStateName()
    {
        if (StateName != ReleaseState && IsStateNotAvailable())
        {
            Log.Error("States doesn't contains correct stateName! return RELEASE");
            ChangedState(ReleaseState);
        }
        return StateName;
    }

    public string GetLocalizationState() =>
        localizationState != LocalizationState.SameAsServerState ? localizationState.ToString().ToLowerInvariant()
        : IsRelease ? "published"
        : StateName;

    public string GetLocalizationHost() => ServerState.Address + "/loc/";

    public bool ValidateState(string value) => states.states.ContainsKey(value);

    public bool IsStateNotAvailable() => !ValidateState(StateName);

    /// <summary>Opens the chosen server's admin page in the browser.</summary>
    public void OpenAdminPage() => Device.OpenUrl(ServerState.Address + "/__admin__/#/");

    /// <summary>Selects another server. The next client of the game server uses it.</summary>
    public void ChangedState(string value) => states.currentState = value.ToLowerInvariant();

    /// <summary>Loads the table of servers from the current one.</summary>
    public void UpdateStates() => ServerStatesHandler.UpdateStates(ServerState, OnUpdateStates);

    public void OnUpdateStates(IReadOnlyDictionary<string, ServerStateData> dict)
    {
        states.states = dict;
        ChangedState(GetServerStateName());
    }

    public bool DecrServerState()
    {
        if (!IsRelease || !ValidateState(StageState))
            return false;
        ChangedState(StageState);
        return true;
    }

    protected override void OnCreated()
    {
        states.states = new OrderedDictionary<string, ServerStateData>(
            builtIn.Select(server => KeyValuePair.Create(server.name, new ServerStateData(server.url, server.isSecure))));
        ChangedState(currentState);
    }

    private sealed record BuiltIn
    {
        public required string name { get; init; }
        public required string url { get; init; }
        public bool isSecure { get; init; }
    }
}
