namespace Tactorix.Ui.Tooltips;

public interface IHints
{
    void HideAllActiveHints();
}
