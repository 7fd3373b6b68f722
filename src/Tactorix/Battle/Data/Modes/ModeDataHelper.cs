using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Modes;

public interface IModeDataHelper : IService
{
    /// <summary>The unlocked mode of a type with the highest id, or any mode when locks are ignored.</summary>
    ModeData? GetModeDataByTypeLast(ModeType type, bool ignoreLock);

    /// <summary>The same with the lowest id.</summary>
    ModeData? GetModeDataByTypeFirst(ModeType type, bool ignoreLock);

    ModeData? GetModeDataById(int modeId);
}

/// <summary>The table "ModesConfiguration".</summary>
public sealed class ModeDataHelper : XMLHandler, IModeDataHelper
{
    private List<ModeData>? _modes;

    public ModeDataHelper(bool read_xml)
    {
        _initPaths("ModesConfiguration");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static ModeDataHelper? instance { get; private set; }

    /// <summary>The modes in table order. Reads the table on first use.</summary>
    public static IReadOnlyList<ModeData> ModesConfigurations
    {
        get
        {
            if (instance!._modes == null)
                instance.ReadFromXml();
            return instance._modes!;
        }
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXml();
    }

    /// <summary>Keeps the old modes when a row is invalid.</summary>
    public void ReadFromXml()
    {
        var modes = new List<ModeData>();
        if (ReadXmlObjectFromZipFile<ModeConfigData>() is { } table)
            ReadRows(table.id, "mode", i => modes.Add(ModeData.Read(table, i)));
        _modes = modes;
    }

    public ModeData? GetModeDataByTypeLast(ModeType type, bool ignoreLock) => Open(type, ignoreLock).MaxBy(mode => mode.Id);

    // PERF: called for every monster card while a list scrolls, so it must not allocate.
    public ModeData? GetModeDataByTypeFirst(ModeType type, bool ignoreLock)
    {
        ModeData? first = null;
        var modes = ModesConfigurations;
        for (var i = 0; i < modes.Count; i++)
            if (IsOpen(modes[i], type, ignoreLock) && (first == null || modes[i].Id < first.Id))
                first = modes[i];
        return first;
    }

    public ModeData? GetModeDataById(int modeId) => ModesConfigurations.FirstOrDefault(mode => mode.Id == modeId);

    public bool ModeIsUnlocked(ModeType type) => Open(type, ignoreLock: false).Any();

    /// <summary>The type of the first unlocked mode except the tutorial; the tutorial when there is no other.</summary>
    public ModeType GetFirstUnlockedMode() =>
        ModesConfigurations.FirstOrDefault(mode => mode.ModeType != ModeType.Tutorial && UnlockDataUtils.Unlocked(mode.LockData))?.ModeType
        ?? ModeType.Tutorial;

    private static IEnumerable<ModeData> Open(ModeType type, bool ignoreLock) =>
        ModesConfigurations.Where(mode => IsOpen(mode, type, ignoreLock));

    private static bool IsOpen(ModeData mode, ModeType type, bool ignoreLock) =>
        mode.ModeType == type && (ignoreLock || UnlockDataUtils.Unlocked(mode.LockData));
}
