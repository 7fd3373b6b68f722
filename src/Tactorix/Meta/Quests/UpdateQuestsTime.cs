namespace Tactorix.Meta.Quests;

/// <summary>When quests refresh.</summary>
/// <param name="dayOfWeek">From Monday = 0 to Sunday = 6.</param>
public sealed record UpdateQuestsTime(int dayOfWeek, int hour, int minute);
