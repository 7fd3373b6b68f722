namespace Tactorix.Meta.Heroes;

/// <summary>What the rest of the game asks of the window of heroes.</summary>
public interface IMetaWindow
{
    void ShowMetaWindow(Action? onHide = null);
}
