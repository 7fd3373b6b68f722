using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <summary>A bubble that can be shown and hidden.</summary>
public interface IDialogElement
{
    void Show();

    /// <param name="hideAction">Runs when it has gone.</param>
    void Initialize(IDialogLocalization localization, Action? hideAction);

    void Hide();
}

/// <summary>What both kinds of bubbles know.</summary>
public abstract class BaseDialogElement : SceneNodeExt
{
    private protected IDialogLocalization _localization = null!;
    private protected Action? _hideAction;

    public void Initialize(IDialogLocalization localization, Action? hideAction) =>
        (_localization, _hideAction) = (localization, hideAction);
}
