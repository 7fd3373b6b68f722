/*
 * Holds the tab buttons and pages and switches highlights and effects as MonsterInfoTabsPresenter
 * tells it; it makes no decisions about locks or fallbacks. The story page, which needs no
 * presenter, sits here too and fills itself from a text key.
 */
using Tactorix.Config.Texts;
using Tactorix.Events;
using static Tactorix.Meta.Heroes.MonsterInfoTabButton;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>The three tabs of a friend's page, and what lies on them.</summary>
public sealed class MonsterInfoTabsView : SceneNode
{
    // From the blueprint.
    private MonsterInfoTabButton equipButton = null!, magicItemsButton = null!, storyButton = null!;
    private SceneItem _magicEquipPimp = null!, _magicEquipUnlockEffectContainer = null!;
    private MonsterInfoEquipPageView inventoryPage = null!;
    private MonsterInfoMagicEquipPageView magicEquipPage = null!;
    private MonsterInfoStoryTab storyPage = null!;

    public MonsterInfoTabButton[] Buttons => [equipButton, magicItemsButton, storyButton];

    public MonsterInfoEquipPageView InventoryPage => inventoryPage;

    public MonsterInfoMagicEquipPageView MagicEquipPage => magicEquipPage;

    public MonsterInfoStoryTab StoryPage => storyPage;

    public void OnTabOpened(MonsterInfoPage pageType, bool showMagicEquipUnlockAnimation)
    {
        // Called for every button, so the one that was active before is switched off by the same
        // loop.
        foreach (var button in Buttons)
            button.SetActive(button.Page == pageType);
        // Set at each change of tab, which also turns off an effect left from an earlier opening.
        _magicEquipUnlockEffectContainer.SetActive(showMagicEquipUnlockAnimation);
    }

    public void SetMagicEquipPimp(bool on) => _magicEquipPimp.SetActive(on);
}

/// <summary>A few lines about the friend.</summary>
public sealed class MonsterInfoStoryTab : SceneNode
{
    // From the blueprint.
    private CanvasText textField = null!;
    private ScrollRect scrollRect = null!;

    public void InitializeAndOpen(string key)
    {
        // The text is looked up first, because its colour marks must be converted before it goes
        // to the canvas text.
        Localization.Localize(textField, MiniEventUtils.ConvertColorStringFromWdgtToCnvs(Localization.Localize(key)));
        // The scroll area is reused for each monster, so the text has to be put back to its start.
        scrollRect.Content!.AnchoredPosition = default;
        Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);
}
