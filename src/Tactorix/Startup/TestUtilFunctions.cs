using Tactorix.Assets.Loaders;
using Tactorix.Match.Pve;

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

    /// <summary>Set while a tester's campaign fights run.</summary>
    public static bool PVE_TEST_IS_RUNNING { get; set; }

    /// <summary>The music to play for testers.</summary>
    public static string MusicToLoadId { get; set; } = "";

    /// <summary>Starts those fights.</summary>
    public IPveMatchLauncher PveMatchLauncher { get; } = new PveMatchLauncher();

    /// <summary>From its creation on.</summary>
    public bool CanCommit { get; private set; }

    public static bool ShowLocalizationKeys => _instance != null && _instance.showLocalizationKeys;

    /// <summary>Empty for the player's own.</summary>
    public static string FakeAccount => _instance == null ? "" : _instance.fakeAccount;

    /// <summary>Test overrides for single features; null without the component.</summary>
    public static FeatureSwitches? Features => _instance == null ? null : _instance.features;

    /// <summary>Whether the player's changes and support requests may be sent to the server.</summary>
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

    protected override void OnCreated()
    {
        _instance = this;
        CanCommit = true;
    }
}

public sealed class FeatureSwitches
{
    public string QuestId = "";

    /// <summary>Replaces the player's own progress through the first matches with the next two values.</summary>
    public bool OverrideNewbieFlow;
    public bool IsNewbieFlowCompleted = true;
    public int NewbieFlowStep;
    public Transform? NewbieBarRoot;

    // Result of a simulated purchase and of its check, and the delay in seconds.
    public bool PaymentCompleteResult = true;
    public float PaymentCompleteResultDelay = 0.3f;
    public bool PaymentVerificationResult = true;
    public float PaymentVerificationResultDelay = 1;

    // The offers to show.
    public int BundleGroupId;
    public string AdditionalBundleIds = "";
    public string AdditionalBundlesType = "";

    // The puzzle to have ready.
    public bool preloadCreativeOnMainWindow;
    public string preloadCreativeAssetName = "merge";
    public int preloadCreativeLevel = 1;

    // The fight to try out, and its pace.
    public string pveLevelId = "";
    public string battle_unit_action = "";
    public bool is_pvp_with_opponents;
    public bool cheatFightStarted;
    public bool tickerRandomRoller;
    public bool useTimeScale;
    public float myTimeScale;
    public bool overrideTimescale;
    public float customTimescale;

    // Where packages come from, and where changes and statistics go.
    public bool switchToBackupAssetsStorage;
    public bool sendToStatisticTestApp;
    public bool UpdateAsQA;

    public bool showInGameCheats;
    public bool SkipTutorial;
    public bool IsIphoneXOrNewer;
}
