using Tactorix.Ui.Framework;

namespace Tactorix.Battle.View.Settings;

/// <summary>Gives the battle's pictures their times.</summary>
public sealed class TimeDebugController : SceneNodeExt
{
    /// <summary>Speeds up what figures do once, such as a blow or a cheer.</summary>
    public static float totalTimeMultiplier = 1;

    private static SOTimeDebugController? _instance;

    public static SOTimeDebugController instance
    {
        get
        {
            if (_instance == null)
                _instance = Resources.Load<SOTimeDebugController>("Presets/AnimationTimeSettings") ?? new(); // tools compute fights without content
            return _instance;
        }
        set => _instance = value;
    }
}
