namespace Tactorix.Meta.Quests;

public static partial class QuestUtils
{
    /// <summary>Reads quest types by name, whatever the case of their letters. Unknown ones are reported and left out.</summary>
    public static List<QuestType> GetQuestTypesByString(string? questTypes, char divider)
    {
        var types = new List<QuestType>();
        foreach (var part in string.IsNullOrEmpty(questTypes) ? [] : questTypes.Split(divider))
            if (Enum.TryParse<QuestType>(part, ignoreCase: true, out var type))
                types.Add(type);
            else
                MyUtil.ThrowExceptionOnDevOrLogError("Couldn't parse quest type " + part + ", returning None");
        return types;
    }
}
