using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>Tells the player that the store only pretends to charge. Shows nothing where it takes money.</summary>
public sealed class TestStoreNote : SceneNode
{
    private const string Key = "#bank_test_store";

    /// <summary>Says it over all windows, for a purchase on any screen.</summary>
    public static void Announce() => FlyText.MakeFlyingText(Initializer.GetUIRoot(LayerName.Error), new(0, 250, 0), Localization.Localize(Key), Vector3.One);

    protected override void OnEnabled() => Get<LabelWidget>()!.Text = DeviceServices.Store.TakesMoney ? "" : Localization.Localize(Key);
}
