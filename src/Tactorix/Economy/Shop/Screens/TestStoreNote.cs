using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>Informs the player that the store only simulates payments. Hidden where the store takes money.</summary>
public sealed class TestStoreNote : SceneNode
{
    private const string Key = "#bank_test_store";
    private const int AboveAllWindows = 3000;

    /// <summary>Says it over all windows, for a purchase on any screen.</summary>
    public static void Announce() => FlyText.MakeFlyingText(
        Initializer.GetUIRoot(LayerName.WindowLayer), new(0, -290, 0), Key,
        Vector3.One, customDepthModifier: AboveAllWindows, isChildPanel: false);

    protected override void OnEnabled() => Get<LabelWidget>()!.Text = DeviceServices.Store.TakesMoney ? "" : Localization.Localize(Key);
}
