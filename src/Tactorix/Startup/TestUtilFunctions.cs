namespace Tactorix.Startup;

/// <summary>The switches for testing, a component of the main scene. A normal game leaves them as they are.</summary>
public class TestUtilFunctions : SceneNode
{
    private static TestUtilFunctions? _instance;

    private int fakeSeed;
    private bool showLocalizationKeys;

    public static bool ShowLocalizationKeys => _instance != null && _instance.showLocalizationKeys;

    public static bool FakeRandomMode() => false;

    public static int FakeSeed() => _instance == null ? 0 : _instance.fakeSeed;

    protected override void OnCreated() => _instance = this;
}
