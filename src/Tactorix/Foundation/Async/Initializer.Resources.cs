using System.Collections;
using Tactorix.Player;

namespace Tactorix.Foundation.Async;

// Regularly restores the player's resources that refill over time, while they are loaded.
public partial class Initializer
{
    private const float RESOURCE_RESTORE_INTERVAL = 0.4f;

    private static CachedService<IRestorableResources> _resources;

    private Routine? _restoring;

    private void CheckResources()
    {
        var inited = _resources.Value is { Inited: true };
        if (inited == _restoring is { Running: true })
            return;
        if (inited)
            _restoring = RunRoutine(RestoreResources());
        else
            StopRoutine(_restoring);
    }

    private static IEnumerator RestoreResources()
    {
        var pause = Wait.Seconds(RESOURCE_RESTORE_INTERVAL); // made once: the loop runs all the time
        while (true)
        {
            yield return pause;
            if (_resources.Value is not { Inited: true } resources)
                yield break;
            resources.CheckForRestoreResources();
        }
    }
}
