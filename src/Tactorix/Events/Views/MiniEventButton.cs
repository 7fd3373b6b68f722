using Tactorix.Config.Texts;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Events.Views;

// TODO: incomplete; the prices of lots come with the live events.

/// <summary>The button of a quest's row: it collects, or leads to where the quest is advanced.</summary>
public class MiniEventButton : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener button = null!;
    private SceneItem primaryState = null!;
    private SceneItem defaultState = null!;
    private CanvasText basePriceText = null!;
    private Color primaryColor;
    private Color defaultColor;

    public void Init(IQuestDataMiniEvent questData, Action onCollectReward, Action goToQuest)
    {
        if (!questData.IsCollected)
            ButtonEventListener.SetFunctionToButton(button, questData.IsCompleted ? onCollectReward : goToQuest);
    }

    public void SetButton(IQuestDataMiniEvent questData)
    {
        Owner.SetActive(true);
        primaryState.SetActive(questData.IsCompleted);
        defaultState.SetActive(!questData.IsCompleted);
        basePriceText.Color = questData.IsCompleted ? primaryColor : defaultColor;
        Localization.Localize(basePriceText, questData.IsCompleted ? "#idle_complete_collect" : "#quest_go_to");
    }
}
