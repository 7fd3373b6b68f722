using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>A tab of the bank. Its item is named like its page, for lessons that point at it.</summary>
public sealed class BankWindowChangePageButon : SceneNode
{
    // From the blueprint.
    private SceneItem pimp = null!;
    private ChangeStateButton button = null!;
    private SpriteWidget picture = null!;
    private LabelWidget tabName_TF = null!;
    private Dictionary<Page, string> pictures = [];

    public Page page { get; private set; }

    public void Init(Page currentPage)
    {
        page = currentPage;
        Owner.Name = page.ToString();
        picture.SpriteName = pictures[page];
        Localization.Localize(tabName_TF, "#bank_window_tab_button_" + page);
    }

    public void SetChosen(bool activeState) => button.SetChosen(activeState);

    public void UpdatePimp() => pimp.SetActive(PageNeedsPimp(page));
}
