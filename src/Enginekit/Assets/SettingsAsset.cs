namespace Enginekit;

/// <summary>Settings in a file of their own. The file names only what differs from the class's initial values.</summary>
public abstract class SettingsAsset : SceneObject, IAfterLoad
{
    public virtual void AfterLoad()
    {
    }
}
