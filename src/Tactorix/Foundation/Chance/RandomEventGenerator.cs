using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Foundation.Chance;

/// <summary>Broadcasts a visual event again and again, after times that chance decides.</summary>
public sealed class RandomEventGenerator : EventPerformerCore
{
    public ChangeStateEvent Event = ChangeStateEvent.AnimationCompleted;
    public bool EventState = true;

    /// <summary>Seconds.</summary>
    public float MinInterval;
    public float MaxInterval = 100;

    private float _nextEventTime;

    /// <summary>Puts the next event off without broadcasting.</summary>
    public void GenerateNextEvent() => _nextEventTime = Time.Now + EngineRandom.Float(MinInterval, MaxInterval);

    /// <summary>The number by which a monster's record is known.</summary>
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
