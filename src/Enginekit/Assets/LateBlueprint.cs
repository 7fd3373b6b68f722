namespace Enginekit;

/// <summary>Names a blueprint that is read only when it is needed.</summary>
public readonly record struct LateBlueprint(string Path)
{
    public SceneItem Load() => Resources.Load<SceneItem>(Path) ?? throw new InvalidOperationException($"There is no blueprint '{Path}'.");

    internal static LateBlueprint Read(string path) =>
        Resources.HasBlueprint(path) ? new(path) : throw new FormatException($"no blueprint '{path}'");
}
