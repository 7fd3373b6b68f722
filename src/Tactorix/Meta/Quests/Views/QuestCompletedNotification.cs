/*
 * Shows one completed quest and then makes way for the next. After the show animation,
 * HideWithDelayEvent waits for secondsToShow and starts the hide animation. AnimationEnded then
 * tells QuestProgressHandler that the screen is free. The object goes back to a pool instead of
 * being destroyed, so Init must replace the texts of the previous quest.
 */
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Quests.Views;

/// <summary>The note that drops in from the top when a quest is completed. Its animations drive it through the public methods.</summary>
[DefaultBlueprint("Blueprints/Quests/QuestCompletedNotification"), PoolSize(1)]
public sealed class QuestCompletedNotification : SceneNodeExt
{
    // From the blueprint.
    private Animator animator = null!;
    private CanvasText title = null!;
    private CanvasText description = null!;
    private float secondsToShow = 5;

    public void Init(IQuestData quest)
    {
        Localization.Localize(title, QuestLocalizationUtils.GetLocalizationKeyQuestTitle(quest));
        description.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(
            QuestLocalizationUtils.GetDescription(quest).ReplaceLineEndings(" "));
    }

    public void PlayShowAnimation() => animator.SetTrigger("Show");

    public void PlayHideAnimation() => animator.SetTrigger("Hide");

    public void HideWithDelayEvent() => RunRoutine(Initializer.After(Wait.Seconds(secondsToShow), PlayHideAnimation));

    public void AnimationEnded()
    {
        if (QuestProgressHandler.Instance.Live() is not { } handler)
            return;
        // Must come before TryToResolveStack, which shows nothing while this flag is set.
        handler.ProgressShowing = false;
        handler.TryToResolveStack();
    }

    public void PushToPool() => Delete();

    public void Delete() => InstantiateHelper.Push(this);
}
