namespace Tactorix.Startup;

public enum ServerStateType
{
    Dev = 0,
    Stage = 1,
    Release = 2,
}

/// <summary>Whose texts the game shows.</summary>
public enum LocalizationState
{
    SameAsServerState = 0,
    Dev1 = 1,
    Dev2 = 2,
    Stage1 = 3,
    Stage2 = 4,
    Published = 5,
}

public static class ServerStateUtils
{
    public const ServerStateType DEFAULT_STATE = ServerStateType.Dev;

    /// <summary>Only whole names count: "stage1" and "stage2" are servers of developers.</summary>
    public static ServerStateType GetServerTypeFromName(string name) => name switch
    {
        "stage" => ServerStateType.Stage,
        "release" => ServerStateType.Release,
        _ => DEFAULT_STATE,
    };

    /// <summary>Reads a type's own name, or its number.</summary>
    public static bool TryParseServerState(string state, out ServerStateType result) =>
        MyUtil.TryParseEnum(state, out result, ignoreCase: false);

    /// <summary>The same with an error in the log for any other text.</summary>
    public static ServerStateType ParseServerState(string state)
    {
        if (!TryParseServerState(state, out var type))
            Log.Error("can't parse state to enum " + state);
        return type;
    }
}
