namespace Tactorix.Meta.Tutorial;

/// <summary>A button of either toolkit. It raises the names of its triggers on every click that counts.</summary>
public interface ITutorialButtonClickListener
{
    void AddTutorialTrigger(string triggerName);
    void RemoveTutorialTrigger(string triggerName);
}
