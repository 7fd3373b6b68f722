/*
 * Passes quest deeds from the rest of the game to the registered quest module. The static
 * overloads all end in the one that takes an array, while QuestSignals offers the same path as a
 * service and sends delayed deeds to BattleQuestHelper instead.
 */
using Tactorix.Net;

namespace Tactorix.Meta.Quests.Signals;

/// <summary>Hands deeds to the quest module. Before that is registered they are lost.</summary>
public static class QuestSignalHandler
{
    /// <summary>
    /// Naming the argument picks the array overload; a deed without objects passes null, not an
    /// array that holds a null.
    /// </summary>
    public static void RiseSignal(QuestType signal, ProfileUpdateData? updateData) => RiseSignal(signal, updateData, objects: null);

    public static void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object? obj, int progress = 1) =>
        RiseSignal(signal, updateData, [obj], progress);

    public static void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object?[]? objects, int progress = 1) =>
        Locator.GetService<IQuestModule>()?.RiseSignal(signal, updateData, objects, progress);
}

/// <summary>The entries for signals, as the services that other features look up.</summary>
internal sealed class QuestSignals : IQuestSignals, IBattleQuests
{
    public void Report(QuestType signal, ProfileUpdateData? action, int progress, params object[] subjects) =>
        QuestSignalHandler.RiseSignal(signal, action, subjects, progress);

    /// <summary>
    /// Needs no action, because ReleaseQuests opens one for the whole batch.
    /// </summary>
    public void RegisterDelayed(QuestType type, int progress, params object[] subjects) =>
        BattleQuestHelper.RegisterDelayedQuestEntity(new(type, progress, subjects));

    public void ReleaseQuests() => BattleQuestHelper.ReleaseQuests();

    public void DropQuests() => BattleQuestHelper.DropQuests();
}
