namespace Tactorix.Meta.Tutorial;

public interface IDialogSystem
{
    void HideAllDialogs();
}
