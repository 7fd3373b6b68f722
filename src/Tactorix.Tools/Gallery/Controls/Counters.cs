/*
 * Shows a gold and a gem counter and checks that they follow the amounts kept in the shared
 * UserResourceModule. Build prepares tables, constants and a stubbed profile, resets the module
 * and fills it through Have, and only then creates the counters with Add. The later steps change
 * the gold, and the checks read the shown text through Text.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>Counters that follow what the player has.</summary>
public sealed class Counters : GalleryScene
{
    protected override void Build()
    {
        new SceneItem("Initializer", Stage.Root.Owner).Add<Initializer>();
        // The folder is set before Constants is constructed from it, and put back to null only
        // afterwards.
        ConfigsStorageManager.UseCompiledTables(Path.Combine(Folders.Data, "tables"));
        Locator.Register<IConstants>(new Constants(read_xml: true));
        ConfigsStorageManager.UseCompiledTables(null); // for the next scene
        Locator.Register(Stub.Of<IProfileHandler>(("GetSaveBit", "")));
        UserResourceModule.Reset();
        Have(ResourceType.gold, 950);
        Have(ResourceType.gems, 365);

        var gold = Add(ResourceType.gold, -90);
        var gems = Add(ResourceType.gems, 90);
        Check("show what the player has", () => Text(gold) == "950" && Text(gems) == "365");
        Step("richer by a chest", () => Have(ResourceType.gold, 7480));
        Check("follows", () => Text(gold) == "7480");
        Step("held until the coins have flown there", () =>
        {
            // Hold comes before the new amount: the module already has 2000 while the counter must
            // stay at 7480.
            gold.Hold();
            Have(ResourceType.gold, 2000);
        });
        Check("stands still", () => Text(gold) == "7480");
        Step("released", () => gold.Release(animate: true, effect: false), 0.3f);
        // After 0.3 seconds the count must be between 7480 and 2000, so this wait has to stay
        // shorter than the animation.
        Check("counts", () => Text(gold) is not ("7480" or "2000"));
        Step("a while later", () => { }, 1);
        Check("has got there", () => Text(gold) == "2000");
    }

    private static string Text(AutoResourceContainer counter) => counter.ResourceCount_TF.Text;

    private static void Have(ResourceType resource, int count) => UserResourceModule.instance.SetResource(resource, count, null!);

    private AutoResourceContainer Add(ResourceType resource, float x)
    {
        var counter = Stage.Use<AutoResourceContainer>("Blueprints/UIElements/PlayerResource", x, 60);
        counter.Init(resource);
        return counter;
    }
}
