using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Foundation.Async;

// Set-up that must run before anything else of the main scene.
public partial class Initializer
{
    /// <summary>All records of the game are read and written with its own formats from then on.</summary>
    public static void RegisterMsgSerializer() => RecordSerializer.Install();

    protected override void OnCreated()
    {
        Input.MultiTouch = true;
        LoginHelper.InitAdvertisingId();
        MyUtil.InitMonsterShaders();
        LoginHelper.currentArea = PlayingArea.GOOGLEPLAY;
        RegisterMsgSerializer();
    }

    protected override void OnAppQuit() => Log.Info("[Initializer] The game quits");
}
