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
    public static ClassVisualData.ClassInfo? GetClassInfo(Class monsterClass) => Load().Live()?.monsterClasses.Find(info => info.monsterClass == monsterClass);

    private static ClassVisualData? Load() => Resources.Load<ClassVisualData>("ClassVisualInfo");
}
