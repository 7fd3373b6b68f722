namespace Tactorix.Ui.Tooltips;

/// <summary>The small texts that explain what the player holds his finger on.</summary>
public interface IHints
{
    void HideAllActiveHints();
}
