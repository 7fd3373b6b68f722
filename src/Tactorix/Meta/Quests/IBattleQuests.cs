namespace Tactorix.Meta.Quests;

/// <summary>Deeds in a battle, kept until its end says whether they count.</summary>
public interface IBattleQuests : IService
{
    /// <param name="subjects">What the deed was about; equal deeds about the same add up.</param>
    void RegisterDelayed(QuestType type, int progress, params object[] subjects);

    /// <summary>Lets all that was kept count.</summary>
    void ReleaseQuests();

    /// <summary>Forgets all that was kept.</summary>
    void DropQuests();
}
