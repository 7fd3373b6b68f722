using System.Globalization;
using Tactorix.Startup;
using Tactorix.Ui.Framework;

namespace Tactorix.Config.Texts;

/// <summary>
/// The texts of the chosen language. Keys begin with "#" and may carry parameters: "#idlechest_exp_reward?count=5" fills
/// %count%. A key without a text is its own text.
/// </summary>
public sealed partial class Localization : SceneNodeExt
{
    private static Localization? _instance;

    /// <summary>Whether any texts are there yet.</summary>
    public static bool LoadedAndReady { get; private set; }

    /// <summary>When the recording of looked-up keys began. They are sent when the game quits, if that is long enough ago.</summary>
    public DateTime StartingTime { get; set; }

    /// <summary>The one component; made when the scene has none.</summary>
    public static Localization instance
    {
        get
        {
            if (_instance == null)
                _instance = SceneItem.FindNode<Localization>() ?? Make();
            return _instance;
        }
    }

    private static Localization Make()
    {
        var item = new SceneItem("_Localization");
        item.Persist();
        return item.Add<Localization>();
    }

    /// <summary>Texts for code that may run before the component exists, or without a scene: it then returns the key.</summary>
    public static string Localize(string? key) =>
        _instance != null && !TestUtilFunctions.ShowLocalizationKeys ? _instance.Get(key) : key ?? "";

    public static void Localize(out string text, string? key) => text = Localize(key);

    protected override void OnCreated()
    {
        LoadedAndReady = false;
        if (_instance == null || _instance == this)
        {
            _instance = this;
            Owner.Persist();
        }
        else
            Destroy(Owner);
        InitFromLocalFile();
        CultureInfo.CurrentCulture = Supported(CultureInfo.CurrentCulture);
    }

    protected override void OnEnabled()
    {
        if (_instance == null)
            _instance = this;
    }

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
        base.OnDestroyed();
    }

    protected override void OnAppQuit() => LocalizationController.CurrentLocale.TrySendStatistic(StartingTime);

    /// <summary>Forgets everything, for tests.</summary>
    internal static void Reset()
    {
        _instance = null;
        LoadedAndReady = false;
    }
}
