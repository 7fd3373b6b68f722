using Tactorix.Ui.Framework;

namespace Tactorix.Battle.View.Settings;

/// <summary>Provides the battle's animation times.</summary>
public sealed class TimeDebugController : SceneNodeExt
{
    /// <summary>Speed factor of one-shot animations, such as attacks.</summary>
    public static float totalTimeMultiplier = 1;

    private static SOTimeDebugController? _instance;

    public static SOTimeDebugController instance
    {
        get
        {
            if (_instance == null)
                // Tools run fights without content.
                _instance = Resources.Load<SOTimeDebugController>("Presets/AnimationTimeSettings") ?? new();
            return _instance;
        }
        set => _instance = value;
    }
}
