namespace Enginekit;

/// <summary>Settings that are stored in their own file, which contains only values that differ from the class's defaults.</summary>
public abstract class SettingsAsset : SceneObject, IAfterLoad
{
    public virtual void AfterLoad()
    {
    }
}
