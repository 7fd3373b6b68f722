using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Foundation.Chance;

/// <summary>Broadcasts a visual event repeatedly, at random intervals.</summary>
/// <remarks>Not used yet. For blueprints of things that move now and then.</remarks>
public sealed class RandomEventGenerator : EventPerformerCore
{
    private ChangeStateEvent Event = ChangeStateEvent.AnimationCompleted;
    private bool EventState = true;

    /// <summary>Seconds.</summary>
    public float MinInterval;
    public float MaxInterval = 100;

    private float _nextEventTime;

    /// <summary>Schedules the next event without broadcasting one.</summary>
    public void GenerateNextEvent() => _nextEventTime = Time.Now + EngineRandom.Float(MinInterval, MaxInterval);

    /// <summary>The id of a monster's record.</summary>
    public int GetData(MonsterStaticData data) => data.monsterId;

    protected override void OnEnabled() => GenerateNextEvent();

    protected override void OnFrame()
    {
        if (_nextEventTime > Time.Now)
            return;
        BroadcastEvent(Event, EventState);
        GenerateNextEvent();
    }
}
