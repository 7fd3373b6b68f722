using Tactorix.Assets.Loaders;

namespace Tactorix.Startup;

/// <summary>The switches for testing, a component of the main scene. A normal game leaves them as they are.</summary>
public class TestUtilFunctions : SceneNode
{
    private static TestUtilFunctions? _instance;

    // From the blueprint.
    private int fakeSeed;
    private string fakeAccount = "";
    private bool showLocalizationKeys;
    private FeatureSwitches features = new();

    public static bool ShowLocalizationKeys => _instance != null && _instance.showLocalizationKeys;

    /// <summary>Empty for the player's own.</summary>
    public static string FakeAccount => _instance == null ? "" : _instance.fakeAccount;

    /// <summary>What testers force upon single features; null without the component.</summary>
    public static FeatureSwitches? Features => _instance == null ? null : _instance.features;

    /// <summary>Whether the player's changes and letters may go to the server.</summary>
    public static bool CanUpdateUserData() => true;

    public static bool FakeRandomMode() => false;

    public static int FakeSeed() => _instance == null ? 0 : _instance.fakeSeed;

    /// <summary>Loads every figure and background, to see how much memory they take.</summary>
    public static void LoadAllAssets()
    {
        AnimationAssetManager.Instance.LoadAllElements();
        BackgroundAssetManager.Instance.LoadAllElements();
    }

    public static void UnloadAllAssets()
    {
        AnimationAssetManager.Instance.UnloadAllElements();
        BackgroundAssetManager.Instance.UnloadAllElements();
        Resources.UnloadUnused();
        GC.Collect();
    }

    protected override void OnCreated() => _instance = this;
}

public sealed class FeatureSwitches
{
    public string QuestId = "";

    /// <summary>Puts the next two in place of the player's own way through his first matches.</summary>
    public bool OverrideNewbieFlow;
    public bool IsNewbieFlowCompleted = true;
    public int NewbieFlowStep;

    // How a pretended purchase and its check end, and after how many seconds.
    public bool PaymentCompleteResult = true;
    public float PaymentCompleteResultDelay = 0.3f;
    public bool PaymentVerificationResult = true;
    public float PaymentVerificationResultDelay = 1;

    // The offers to show.
    public int BundleGroupId;
    public string AdditionalBundleIds = "";
    public string AdditionalBundlesType = "";
}
