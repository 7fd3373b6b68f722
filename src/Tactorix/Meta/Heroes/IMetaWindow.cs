namespace Tactorix.Meta.Heroes;

/// <summary>The window of heroes, as other features use it.</summary>
public interface IMetaWindow
{
    void ShowMetaWindow(Action? onHide = null);
}
