/*
 * Holds a list of badge and colour entries per monster class in a settings asset, which
 * ClassInfoHelper loads from the resources and searches by class.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge and the colour of each class.</summary>
public sealed class ClassVisualData : SettingsAsset
{
    public List<ClassInfo> monsterClasses { get; set; } = [];

    public sealed record ClassInfo
    {
        public required Class monsterClass { get; init; }
        public required Color color { get; init; }
        public string sprite { get; init; } = "";
    }
}

public static class ClassInfoHelper
{
    /// <summary>Null for a class that "ClassVisualInfo" lacks.</summary>
    public static ClassVisualData.ClassInfo? GetClassInfo(Class monsterClass)
    {
        // A missing asset counts as an empty list and also ends in null. If a class is listed
        // twice, the first entry wins.
        foreach (var info in Load().Live()?.monsterClasses ?? [])
            if (info.monsterClass == monsterClass)
                return info;
        return null;
    }

    private static ClassVisualData? Load() => Resources.Load<ClassVisualData>("ClassVisualInfo");
}
