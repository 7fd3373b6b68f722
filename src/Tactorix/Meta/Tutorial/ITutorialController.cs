namespace Tactorix.Meta.Tutorial;

/// <summary>Runs the tutorials.</summary>
public interface ITutorialController
{
    bool IsTutorialActive { get; }

    /// <summary>Starts or advances the tutorials that wait for the trigger.</summary>
    void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null);

    /// <summary>Drops the tutorials that run.</summary>
    void Reset();

    /// <summary>Whether a press only lets the lesson go on, and must reach nothing.</summary>
    /// <param name="at">What the press would reach; null beside everything.</param>
    bool TakesPress(SceneItem? at) => false;
}
